// Makes a draft the copy of a database, and checks it: node database_copier.js FILE DRAFT
// A process of its own, because the server would lose its lock on the file with the first end of another reading. Only
// pages that differ are written, and never many at once, so that the disk stays free for the server.
import { rmSync, writeSync } from 'node:fs';
import { constants, open } from 'node:fs/promises';
import { isDamage, openSqlite } from './database_file.js';

const DAMAGED = `IT IS DAMAGED. Restart the server, and its last good copy takes its place. What players do until then is lost.`;
const PAGE = 4096;
const STEP = 256 * PAGE;

async function copy(file, draft) {
  const [source, target] = [await open(file), await open(draft, constants.O_RDWR | constants.O_CREAT, 0o600)];
  const { size, mtime } = await source.stat();
  await target.truncate(size);
  const [wanted, found] = [Buffer.alloc(STEP), Buffer.alloc(STEP)];
  for (let at = 0; at < size; at += STEP) {
    await source.read(wanted, 0, STEP, at);
    await target.read(found, 0, STEP, at);
    for (let page = 0; page < Math.min(STEP, size - at); page += PAGE)
      if (wanted.compare(found, page, page + PAGE, page, page + PAGE) !== 0)
        writeSync(target.fd, wanted, page, PAGE, at + page);
    await target.datasync();
  }
  await target.utimes(mtime, mtime);
}

process.stdin.once('end', () => process.exit(1)).resume().unref(); // with the server
const [file, draft] = process.argv.slice(2);
try {
  await copy(file, draft);
  console.log('copied');
  rmSync(`${draft}-wal`, { force: true }); // of a check that was cut short
  openSqlite(draft).close();
} catch (trouble) {
  console.error(`${isDamage(trouble) ? DAMAGED : ''} (${trouble.message})`);
  process.exit(1);
}
