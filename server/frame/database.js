// The one SQLite file. Values reach a statement only as its parameters: db.get('SELECT ... WHERE id = ?', id).
import { setTimeout as wait } from 'node:timers/promises';
import { copyIfChanged, openSound } from './database_file.js';

const MINUTE = 60_000;

// The library ends the program on any other kind of parameter.
function parameter(value) {
  if (typeof value === 'boolean') return Number(value);
  if (value === null || typeof value === 'string' || Number.isFinite(value)) return value;
  throw new TypeError(`not a value for the database: ${typeof value}`);
}

export class Database {
  #sqlite;
  #statements = new Map();
  #step = null; // the running atomically()
  #file;
  #log;

  // Without a file nothing is kept.
  constructor(file, log) {
    [this.#file, this.#log] = [file, log];
    this.#sqlite = openSound(file, log);
  }

  // From now on until its end: at once, soon again, and then each minute, or as seldom as their size asks for.
  async keepCopies() {
    for (let pause = 1000; this.#file && this.#sqlite.open; pause *= 2) {
      const began = performance.now();
      await copyIfChanged(this.#sqlite, this.#file).catch(({ stderr, message }) =>
        this.#log(`no new copy of the database: ${stderr?.trim() || message}`),
      );
      const longest = Math.max(MINUTE, 50 * (performance.now() - began));
      pause = Math.min(pause, longest, 10 * MINUTE);
      await wait(pause, null, { ref: false });
    }
  }

  close() {
    this.#sqlite.exec('PRAGMA wal_checkpoint(TRUNCATE)');
    this.#statements.clear();
    this.#sqlite.close();
  }

  // A feature's tables. Each step runs once in a database's life: to change a table, add a step.
  define(owner, ...steps) {
    const done = this.get('SELECT steps FROM definitions WHERE owner = ?', owner)?.steps ?? 0;
    if (done >= steps.length) return;
    this.atomically(() => {
      this.run('REPLACE INTO definitions VALUES (?, ?)', owner, steps.length);
      for (const step of steps.slice(done)) this.#sqlite.exec(step);
    });
  }

  // The first row, or undefined.
  get(sql, ...values) {
    const row = this.#prepared(sql, 'get').get(values.map(parameter));
    if (row) delete row._metadata;
    return row;
  }

  all(sql, ...values) {
    return this.#prepared(sql, 'all').all(values.map(parameter));
  }

  // For all that writes. Answers how many rows changed.
  run(sql, ...values) {
    const statement = this.#prepared(sql, 'run');
    if (this.#step && !this.#step.writes) {
      this.#sqlite.exec('BEGIN');
      this.#step.writes = true;
    }
    return statement.run(values.map(parameter)).changes;
  }

  // Of the rows that have this value, deletes all but the newest ones.
  keepNewest(table, column, value, count) {
    const older = `SELECT rowid FROM ${table} WHERE ${column} = ? ORDER BY rowid DESC LIMIT -1 OFFSET ?`;
    this.run(`DELETE FROM ${table} WHERE rowid IN (${older})`, value, count);
  }

  // Without what has been deleted.
  get bytes() {
    const sql = `SELECT (page_count - freelist_count) * page_size AS bytes
      FROM pragma_page_count, pragma_freelist_count, pragma_page_size`;
    return this.get(sql).bytes;
  }

  // All that `work` writes is kept, or nothing if it throws. Handlers of requests run this way by themselves.
  atomically(work) {
    if (this.#step) return work();
    const step = (this.#step = { writes: false, afterwards: [] });
    let result;
    try {
      result = work();
      if (step.writes) this.#sqlite.exec('COMMIT');
    } catch (trouble) {
      if (this.#sqlite.inTransaction) this.#sqlite.exec('ROLLBACK');
      throw trouble;
    } finally {
      this.#step = null;
    }
    for (const act of step.afterwards) act();
    return result;
  }

  // For what can't be taken back, like a push: runs once the writes around it are kept, and else never.
  whenKept(act) {
    if (this.#step) this.#step.afterwards.push(act);
    else act();
  }

  // After an all() a statement would answer the former values' row to get(), and none after a run(), so each has its own.
  #prepared(sql, use) {
    if (!this.#sqlite.open) throw new Error('the database is closed');
    const name = `${use} ${sql}`;
    if (!this.#statements.has(name)) this.#statements.set(name, this.#sqlite.prepare(sql));
    return this.#statements.get(name);
  }
}
