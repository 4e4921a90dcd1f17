namespace Tovrin.Server;

internal static class Schema
{
    /// <summary>Times are Unix seconds. A secret is stored only as its hash.</summary>
    public const string Text = """
        CREATE TABLE IF NOT EXISTS keys (name TEXT PRIMARY KEY, value BLOB NOT NULL);

        CREATE TABLE IF NOT EXISTS accounts (
            id TEXT PRIMARY KEY,
            created INTEGER NOT NULL,
            deleted INTEGER,
            blocked TEXT,
            google TEXT UNIQUE,
            apple TEXT UNIQUE,
            signin TEXT);

        CREATE TABLE IF NOT EXISTS signins (
            id TEXT PRIMARY KEY,
            account TEXT NOT NULL REFERENCES accounts,
            refresh TEXT NOT NULL UNIQUE,
            expired INTEGER NOT NULL DEFAULT 0);

        CREATE TABLE IF NOT EXISTS saves (
            account TEXT NOT NULL REFERENCES accounts,
            number INTEGER NOT NULL,
            signature TEXT NOT NULL,
            version INTEGER NOT NULL,
            time INTEGER NOT NULL,
            cause TEXT,
            game BLOB NOT NULL,
            PRIMARY KEY (account, number));

        CREATE TABLE IF NOT EXISTS messages (
            account TEXT NOT NULL REFERENCES accounts,
            id TEXT NOT NULL,
            mail TEXT NOT NULL,
            PRIMARY KEY (account, id));

        CREATE TABLE IF NOT EXISTS received (
            account TEXT NOT NULL REFERENCES accounts,
            coupon TEXT NOT NULL,
            time INTEGER NOT NULL,
            PRIMARY KEY (account, coupon));
        """;
}
