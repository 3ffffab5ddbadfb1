// The file behind the database. Beside it stand its last two copies, each whole: a damaged file is set aside, and the
// newest of them takes its place.
import { execFile } from 'node:child_process';
import { existsSync, renameSync, rmSync, statSync } from 'node:fs';
import { open } from 'node:fs/promises';
import { promisify } from 'node:util';
import Sqlite from 'libsql';

const run = promisify(execFile);
const COPIES = ['.copy', '.copy2']; // the newest first
const UNFINISHED = '.copying';
const COPY_AGE = 10 * 60 * 1000;
const DAMAGE = /^SQLITE_(CORRUPT|NOTADB|IOERR)/;

// Holds the file until it is closed: a second server on it fails here, unless the first is about to end, as after a
// kill of its game.
function openSqlite(file) {
  const sqlite = new Sqlite(file);
  sqlite.exec(`
    PRAGMA busy_timeout = 5000;
    PRAGMA locking_mode = EXCLUSIVE; PRAGMA journal_mode = WAL; PRAGMA synchronous = NORMAL; PRAGMA foreign_keys = ON;
    BEGIN EXCLUSIVE;
    CREATE TABLE IF NOT EXISTS definitions (owner TEXT PRIMARY KEY, steps INTEGER NOT NULL);
    COMMIT`);
  const { quick_check: state } = sqlite.prepare('PRAGMA quick_check(1)').get([]);
  if (state !== 'ok') throw Object.assign(new Error(state), { code: 'SQLITE_CORRUPT' });
  return sqlite;
}

// SQLite takes an emptied file for a new database.
const isThere = (file) => existsSync(file) && statSync(file).size > 0;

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
      if (isNew || !DAMAGE.test(trouble.code)) throw trouble;
      log(`the database is damaged; it is kept as ${setAside(file)}, and its newest copy takes its place`);
    }
  }
}

// Requests go on meanwhile: between two checkpoints the file itself doesn't change.
export async function copyIfOld(sqlite, file) {
  const [newest, older, unfinished] = [...COPIES, UNFINISHED].map((ending) => file + ending);
  const copiedAt = existsSync(newest) ? statSync(newest).mtimeMs : -Infinity;
  const age = Date.now() - copiedAt;
  const hasChanged = isThere(`${file}-wal`) || statSync(file).mtimeMs > copiedAt;
  if (!hasChanged || (age >= 0 && age < COPY_AGE)) return;
  sqlite.exec('PRAGMA wal_checkpoint(TRUNCATE); PRAGMA wal_autocheckpoint = 0');
  try {
    await run('cp', [file, unfinished]); // this process would lose its lock with the first end of another reading
    const copy = await open(unfinished, 'r+');
    await copy.sync().finally(() => copy.close());
  } finally {
    if (sqlite.open) sqlite.exec('PRAGMA wal_autocheckpoint = 1000');
  }
  if (!sqlite.open) return; // its end has written into the file
  if (existsSync(newest)) renameSync(newest, older);
  renameSync(unfinished, newest);
}
