// Makes a draft the copy of a database, and checks it: node database_copier.js FILE DRAFT
// A process of its own, because the server would lose its lock on the file with the first end of another reading. Only
// pages that differ are written, and never many at once, so that the disk stays free for the server. The file goes on
// changing meanwhile: at the end the server names the pages that have, and lets it stand until they are read again.
import { once } from 'node:events';
import { constants, fdatasyncSync, fstatSync, ftruncateSync, futimesSync, openSync, readSync, rmSync, writeSync } from 'node:fs';
import { createInterface } from 'node:readline';
import { setImmediate as pause } from 'node:timers/promises';
import { isDamage, openSqlite } from './database_file.js';

const DAMAGED = `IT IS DAMAGED. Restart the server, and its last good copy takes its place. What players do until then is lost.`;
const PAGE = 4096;
const STEP = 256 * PAGE;

async function copy(file, draft, changed) {
  const [source, target] = [openSync(file), openSync(draft, constants.O_RDWR | constants.O_CREAT, 0o600)];
  const [wanted, found] = [Buffer.alloc(STEP), Buffer.alloc(STEP)];
  const copyPart = (from, length) => {
    const read = readSync(source, wanted, 0, length, from);
    found.fill(0, readSync(target, found, 0, length, from));
    for (let page = 0; page < read; page += PAGE)
      if (wanted.compare(found, page, page + PAGE, page, page + PAGE) !== 0) writeSync(target, wanted, page, PAGE, from + page);
  };
  const { size } = fstatSync(source);
  for (let at = 0; at < size; at += STEP) {
    copyPart(at, STEP);
    fdatasyncSync(target);
    await pause(); // or it would not hear of the server's end
  }
  console.log('read once');
  for (const number of JSON.parse(await changed).sort((a, b) => a - b)) copyPart((number - 1) * PAGE, PAGE);
  const { size: whole, mtime } = fstatSync(source);
  ftruncateSync(target, whole);
  fdatasyncSync(target);
  futimesSync(target, mtime, mtime);
}

const lines = createInterface({ input: process.stdin }).once('close', () => process.exit(1)); // with the server
const [file, draft] = process.argv.slice(2);
try {
  await copy(file, draft, once(lines, 'line'));
  console.log('copied');
  rmSync(`${draft}-wal`, { force: true }); // of a check that was cut short
  openSqlite(draft).close();
  process.exit(0);
} catch (trouble) {
  console.error(`${isDamage(trouble) ? DAMAGED : ''} (${trouble.message})`);
  process.exit(1);
}
