# Installs what the game needs of the system and lacks. Sourced by ./play and ./test; does nothing outside Debian.
need() { # need PACKAGE...: installs those that are missing
  command -v dpkg-query >/dev/null || return 0
  local missing=() package
  for package in "$@"; do dpkg-query -W -f='${Status}' "$package" 2>/dev/null | grep -q '^install ok' || missing+=("$package"); done
  [ ${#missing[@]} -eq 0 ] && return 0
  local root=""; [ "$(id -u)" -eq 0 ] || root=sudo
  echo "Installing ${missing[*]}"
  $root apt-get update -qq && DEBIAN_FRONTEND=noninteractive $root apt-get install -y -qq "${missing[@]}" >/dev/null || {
    echo "Could not install: ${missing[*]}. Install them by hand and try again." >&2; return 1; }
}

drawing=(libgl1 libegl1 libgl1-mesa-dri libx11-6 libxrandr2 libxinerama1 libxcursor1 libxi6 libasound2 fontconfig)

# compiled PROJECT: builds it and prints its folder. Ahead of time where the SDK can get that compiler: the start is shorter, and nothing hitches.
compiled() {
  local built=$1/bin/Release/net10.0 options=(-c Release -v q -m:1 -clp:NoSummary --disable-build-servers)
  dotnet build "$1" "${options[@]}" >&2 || return 1
  if dotnet publish "$1" "${options[@]}" -p:PublishReadyToRun=true -o "$built/ready" >/dev/null 2>&1; then echo "$built/ready"; else echo "$built"; fi
}
