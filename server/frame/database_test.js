import assert from 'node:assert/strict';
import { closeSync, cpSync, mkdtempSync, openSync, rmSync, statSync, writeSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { test } from 'node:test';
import { setTimeout as wait } from 'node:timers/promises';
import { Database } from './database.js';
import { copyIfChanged, openSound } from './database_file.js';

test('each question gets its own answer, whoever asked the same before', () => {
  const db = new Database();
  for (const ask of ['get', 'all', 'get', 'get', 'all', 'get', 'run', 'get'])
    for (const name of ['ada', 'bob']) {
      const answer = db[ask]('SELECT ? AS name', name);
      if (ask !== 'run') assert.equal([answer].flat()[0].name, name);
    }
  db.close();
});

test('players write on while a copy is made: it is whole, and the log is emptied meanwhile', async (t) => {
  const folder = mkdtempSync(join(tmpdir(), 'database-'));
  t.after(() => rmSync(folder, { recursive: true }));
  const file = join(folder, 'server.db');
  const sqlite = openSound(file);
  sqlite.exec(`CREATE TABLE saves AS
    WITH RECURSIVE n(id) AS (SELECT 1 UNION ALL SELECT id + 1 FROM n LIMIT 20000) SELECT id, 0 AS coins, randomblob(2000) AS rest FROM n`);
  let [round, length, emptied, isCopied] = [0, 0, 0, false];
  const copied = copyIfChanged(sqlite, file).finally(() => (isCopied = true));
  while (!isCopied) {
    ++round;
    sqlite.exec(`UPDATE saves SET coins = ${round}, rest = randomblob(2100) WHERE id % 20 = ${round % 20} OR id = 1`);
    const before = length;
    length = statSync(`${file}-wal`).size;
    emptied += Number(length < before);
    await wait(5);
  }
  await copied;
  const cutShort = copyIfChanged(sqlite, file);
  sqlite.close();
  await cutShort;
  const copy = openSound(`${file}.copy`);
  const { first, last } = copy.prepare('SELECT max(coins) AS last, (SELECT coins FROM saves WHERE id = 1) AS first FROM saves').get([]);
  assert.equal(first, last);
  copy.close();
  assert.ok(emptied > 0, `${emptied} times in ${round} rounds`);
});

test('a disk that is full costs a copy, not the server', async (t) => {
  const folder = mkdtempSync(join(tmpdir(), 'database-'));
  t.after(() => rmSync(folder, { recursive: true }));
  const file = join(folder, 'server.db');
  openSound(file).close();
  const exec = (sql) => assert.notEqual(sql, 'PRAGMA wal_checkpoint(TRUNCATE)', 'the disk is full');
  await assert.rejects(copyIfChanged({ open: true, exec }, file), /disk is full/);
});

test('a damaged database never replaces its good copies', async (t) => {
  const [folder, later] = [1, 2].map(() => mkdtempSync(join(tmpdir(), 'database-')));
  t.after(() => [folder, later].forEach((made) => rmSync(made, { recursive: true })));
  const file = join(folder, 'server.db');
  const sqlite = openSound(file);
  const write = (table) =>
    sqlite.exec(`CREATE TABLE ${table} AS WITH RECURSIVE n(i) AS (SELECT 1 UNION ALL SELECT i + 1 FROM n LIMIT 50000) SELECT i FROM n`);
  write('players');
  await copyIfChanged(sqlite, file);

  const disk = openSync(file, 'r+');
  writeSync(disk, Buffer.alloc(8192, 'garbage'), 0, 8192, statSync(file).size / 2);
  closeSync(disk);
  for (const table of ['one', 'two']) {
    write(table);
    await assert.rejects(copyIfChanged(sqlite, file), /IT IS DAMAGED/);
  }

  cpSync(folder, later, { recursive: true }); // as the next start finds it
  sqlite.close();
  const told = [];
  const restored = openSound(join(later, 'server.db'), (line) => told.push(line));
  assert.equal(restored.prepare('SELECT count(*) AS count FROM players').get([]).count, 50000);
  assert.match(told[0], /is damaged; it is kept as/);
  restored.close();
});
