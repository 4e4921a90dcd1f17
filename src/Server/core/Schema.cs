/*
 * Holds the SQL that creates the server's SQLite tables, with a version number beside it. Code
 * that works through a Session names these tables and columns in SQL strings of its own, so a
 * renamed column fails only when such a statement runs. A player's rows lead back to accounts.id,
 * and the composite primary keys say what may exist once: one save per number, one redemption per
 * coupon, one code per mission. Rows in partners name the other side as plain text without a
 * reference, because a rival stands there by name and has no account row.
 */
namespace Tovrin.Server;

/// <summary>
/// Several statements lean on details of these tables. The upsert into squads needs the key
/// (season, account) as its conflict target, and INSERT OR IGNORE into missions keeps the first
/// code because of that table's key. Messages, received coupons and partners are listed by rowid,
/// so those tables can't become WITHOUT ROWID. A UNIQUE column that allows null, such as
/// accounts.invitation, may be null in many rows, since SQLite takes nulls as distinct. A null in
/// points.taken marks points that still wait. AUTOINCREMENT keeps the id of a deleted row in points
/// from being given again.
/// </summary>
internal static class Schema
{
    /// <summary>
    /// Stands in the file. The text below only makes tables that are missing: who adds a column raises this, and has
    /// <see cref="Database"/> add it to the files of a lower version.
    /// </summary>
    public const int Version = 1;

    /// <summary>Times are Unix seconds. A secret is stored only as its hash.</summary>
    public const string Text = """
        CREATE TABLE IF NOT EXISTS keys (name TEXT PRIMARY KEY, value BLOB NOT NULL);

        CREATE TABLE IF NOT EXISTS clock (offset INTEGER PRIMARY KEY, told INTEGER NOT NULL);

        CREATE TABLE IF NOT EXISTS accounts (
            id TEXT PRIMARY KEY,
            created INTEGER NOT NULL,
            deleted INTEGER,
            blocked TEXT,
            google TEXT UNIQUE,
            apple TEXT UNIQUE,
            invitation TEXT UNIQUE,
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

        CREATE TABLE IF NOT EXISTS missions (
            account TEXT NOT NULL REFERENCES accounts,
            mission TEXT NOT NULL,
            code TEXT NOT NULL,
            PRIMARY KEY (account, mission));

        CREATE TABLE IF NOT EXISTS points (
            id INTEGER PRIMARY KEY AUTOINCREMENT,
            account TEXT NOT NULL REFERENCES accounts,
            offer TEXT NOT NULL,
            amount REAL NOT NULL,
            sent INTEGER NOT NULL,
            taken INTEGER);

        CREATE TABLE IF NOT EXISTS summaries (
            account TEXT PRIMARY KEY REFERENCES accounts,
            name TEXT NOT NULL UNIQUE,
            summary TEXT NOT NULL);

        CREATE TABLE IF NOT EXISTS boards (id TEXT PRIMARY KEY, opened INTEGER NOT NULL);

        CREATE TABLE IF NOT EXISTS scores (
            board TEXT NOT NULL REFERENCES boards,
            account TEXT NOT NULL REFERENCES accounts,
            score INTEGER NOT NULL,
            time INTEGER NOT NULL,
            info TEXT,
            PRIMARY KEY (board, account));

        CREATE TABLE IF NOT EXISTS squads (
            season TEXT NOT NULL,
            account TEXT NOT NULL REFERENCES accounts,
            members INTEGER NOT NULL,
            PRIMARY KEY (season, account));

        CREATE TABLE IF NOT EXISTS partners (
            season TEXT NOT NULL,
            account TEXT NOT NULL,
            partner TEXT NOT NULL,
            score INTEGER NOT NULL DEFAULT 0,
            time INTEGER NOT NULL,
            PRIMARY KEY (season, account, partner));

        CREATE TABLE IF NOT EXISTS receipts (
            token TEXT PRIMARY KEY,
            store TEXT NOT NULL,
            product TEXT NOT NULL,
            buyer TEXT);

        CREATE TABLE IF NOT EXISTS orders (token TEXT PRIMARY KEY, account TEXT NOT NULL);

        CREATE TABLE IF NOT EXISTS purses (
            account TEXT PRIMARY KEY REFERENCES accounts,
            held INTEGER NOT NULL,
            day INTEGER NOT NULL);

        CREATE TABLE IF NOT EXISTS locals (
            name TEXT PRIMARY KEY COLLATE NOCASE,
            password BLOB NOT NULL,
            salt BLOB NOT NULL);

        CREATE TABLE IF NOT EXISTS tries (name TEXT NOT NULL COLLATE NOCASE, time INTEGER NOT NULL);

        CREATE TABLE IF NOT EXISTS codes (code TEXT PRIMARY KEY, identity TEXT NOT NULL, until INTEGER NOT NULL);

        CREATE TABLE IF NOT EXISTS credentials (
            credential TEXT PRIMARY KEY,
            provider TEXT NOT NULL,
            identity TEXT NOT NULL,
            until INTEGER NOT NULL);
        """;
}
