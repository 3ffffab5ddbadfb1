// The file behind the database. Beside it stand its last two copies, each whole and checked: a damaged file is set
// aside, and the newest of them takes its place.
import { execFile } from 'node:child_process';
import { existsSync, readFileSync, renameSync, rmSync, statSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import { promisify } from 'node:util';
import Sqlite from 'libsql';

const run = promisify(execFile);
const COPIER = fileURLToPath(new URL('database_copier.js', import.meta.url));
const COPIES = ['.copy', '.copy2']; // the newest first
const DRAFT = '.copying'; // the third last copy, which becomes the next one
const LONG_LOG = 4_000_000;
const DAMAGE = /^SQLITE_(CORRUPT|NOTADB|IOERR)/;

export const isDamage = ({ code }) => DAMAGE.test(code);

// Holds the file until it is closed: a second server on it fails here, unless the first is about to end, as after a
// kill of its game.
export function openSqlite(file) {
  const sqlite = new Sqlite(file);
  sqlite.exec(`
    PRAGMA busy_timeout = 5000;
    PRAGMA locking_mode = EXCLUSIVE; PRAGMA journal_mode = WAL; PRAGMA synchronous = NORMAL; PRAGMA foreign_keys = ON;
    BEGIN EXCLUSIVE;
    CREATE TABLE IF NOT EXISTS definitions (owner TEXT PRIMARY KEY, steps INTEGER NOT NULL);
    COMMIT`);
  const { integrity_check: state } = sqlite.prepare('PRAGMA integrity_check(1)').get([]);
  if (state !== 'ok') throw Object.assign(new Error(state), { code: 'SQLITE_CORRUPT' });
  return sqlite;
}

// SQLite takes an emptied file for a new database.
const isThere = (file) => existsSync(file) && statSync(file).size > 0;

const writtenAt = (file) => statSync(file).mtime.getTime(); // a copy has the time of its contents

function takeCopy(file) {
  const copy = COPIES.map((ending) => file + ending).find(isThere);
  if (!copy) return false;
  rmSync(`${file}-wal`, { force: true }); // it would be played into the copy
  renameSync(copy, file);
  return true;
}

function setAside(file) {
  let number = 1;
  while (existsSync(`${file}.damaged${number}`)) ++number;
  const aside = `${file}.damaged${number}`;
  renameSync(file, aside);
  if (existsSync(`${file}-wal`)) renameSync(`${file}-wal`, `${aside}-wal`);
  return aside;
}

export function openSound(file, log) {
  if (!file) return openSqlite(':memory:');
  for (;;) {
    const isNew = !isThere(file) && !takeCopy(file);
    try {
      return openSqlite(file);
    } catch (trouble) {
      if (isNew || !isDamage(trouble)) throw trouble;
      log(`the database is damaged; it is kept as ${setAside(file)}, and its newest copy takes its place`);
    }
  }
}

// The numbers of the pages that change in the file when its log is emptied.
function pagesIn(log) {
  const [HEAD, FRAME_HEAD, PAGE] = [32, 24, 4096];
  const [frames, pages] = [readFileSync(log), []];
  for (let at = HEAD; at + FRAME_HEAD < frames.length; at += FRAME_HEAD + PAGE) pages.push(frames.readUInt32BE(at));
  return pages;
}

// Requests go on meanwhile, and the log is emptied in small steps: all of it at once would make everybody wait. So the
// file changes under the copier, which in the end reads the changed pages again. Only for that moment the file stands.
export async function copyIfChanged(sqlite, file) {
  const [newest, older, draft, spare] = [...COPIES, DRAFT, '.spare'].map((ending) => file + ending);
  const log = `${file}-wal`;
  if (!isThere(log) && existsSync(newest) && writtenAt(file) === writtenAt(newest)) return;
  const changed = new Set();
  let trouble; // a full disk costs the copy, not the server
  const emptyLog = () => {
    try {
      if (isThere(log)) for (const page of pagesIn(log)) changed.add(page);
      sqlite.exec('PRAGMA wal_checkpoint(TRUNCATE)');
    } catch (fault) {
      trouble = fault;
      copying.child.kill();
    }
  };
  sqlite.exec('PRAGMA wal_checkpoint(TRUNCATE); PRAGMA wal_autocheckpoint = 0');
  const emptying = setInterval(() => sqlite.open && isThere(log) && statSync(log).size > LONG_LOG && emptyLog(), 20);
  const writeAgain = () => sqlite.open && sqlite.exec('PRAGMA wal_autocheckpoint = 1000');
  const copying = run(process.execPath, [COPIER, file, draft]);
  const { stdin, stdout } = copying.child;
  stdin.on('error', () => {}); // its end is told by `copying`
  stdout.once('data', () => {
    clearInterval(emptying);
    if (sqlite.open) emptyLog();
    stdin.write(`${JSON.stringify([...changed])}\n`);
    stdout.once('data', writeAgain); // it has read all, and goes on to check
  });
  try {
    await copying;
  } catch (fault) {
    throw trouble ?? fault;
  } finally {
    clearInterval(emptying);
    writeAgain();
  }
  if (!sqlite.open) return; // its end has written into the file
  for (const [from, to] of [[older, spare], [newest, older], [draft, newest], [spare, draft]])
    if (existsSync(from)) renameSync(from, to);
}
