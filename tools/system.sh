# What all scripts need of the system: they source this. Packages are installed on Debian only.
export DOTNET_CLI_TELEMETRY_OPTOUT=1 DOTNET_NOLOGO=1 MSBUILDDISABLENODEREUSE=1

need() { # need PACKAGE...: installs those that are missing
  command -v dpkg-query >/dev/null || return 0
  local missing=() package
  # From Debian 13 on the names of some libraries end in t64; the old ones still install them.
  for package in "$@"; do grep -q '^install ok' <(dpkg-query -W -f='${Status}\n' "$package" "${package}t64" 2>/dev/null) || missing+=("$package"); done
  [ ${#missing[@]} -eq 0 ] && return 0
  local root=""; [ "$(id -u)" -eq 0 ] || root=sudo
  echo "Installing ${missing[*]}"
  $root apt-get update -qq && DEBIAN_FRONTEND=noninteractive $root apt-get install -y -qq --no-install-recommends "${missing[@]}" >/dev/null || {
    echo "Could not install: ${missing[*]}. Install them by hand and try again." >&2; return 1; }
}

command -v dotnet >/dev/null || { echo "Tovrin Wilds needs the .NET 10 SDK: https://dot.net" >&2; exit 1; }
# Whether Node.js is new enough, the build says.
command -v npm >/dev/null || need nodejs npm || exit 1

drawing=(libgl1 libegl1 libgl1-mesa-dri libx11-6 libxrandr2 libxinerama1 libxcursor1 libxi6 libasound2 fontconfig)

has_display() { [ -n "${DISPLAY:-}${WAYLAND_DISPLAY:-}" ] || [ "$(uname)" != Linux ]; }

# show SIZE COMMAND...: becomes this program, on a virtual screen of this size where there is no display
show() {
  has_display && exec "${@:2}"
  need xvfb xauth || exit 1
  exec xvfb-run -a -s "-screen 0 $1x24 -noreset" "${@:2}"
}

# compiled PROJECT: builds it and prints its folder. Ahead of time where the SDK can get that compiler: the start is shorter, and nothing hitches.
compiled() {
  local built=$1/bin/Release/net10.0 options=(-c Release -v q -m:1 -clp:NoSummary --disable-build-servers)
  # A quiet build doesn't say why the pictures and sounds can't be made; they do.
  dotnet build "$1" "${options[@]}" >&2 || { node tools/content.mjs >/dev/null; return 1; }
  if dotnet publish "$1" "${options[@]}" -p:PublishReadyToRun=true -o "$built/ready" >/dev/null 2>&1; then echo "$built/ready"; else echo "$built"; fi
}
