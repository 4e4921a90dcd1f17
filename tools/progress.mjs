/** Tells a terminal what is being made, in one line that the next one replaces. */
export const progress = text => process.stdout.isTTY && process.stdout.write(`\r\x1b[K${text}`);
