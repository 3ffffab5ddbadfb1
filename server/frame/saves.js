// The copy of each player's store. Its version is the number of the last change in it.
import { DAY } from './calendar.js';
import { Refusal } from './errors.js';

const WON_KEYS = { PREF_USER_INFO_MAX_ZONE: 1, PREF_USER_INFO_MAX_LEVEL: 0 }; // with what they hold before the first win
const PLAYED_BYTES = 150_000; // the save of a finished game has 80,000, and 80 more for each further piece of equipment

export class Saves {
  #server;
  #db;
  #lookedAt = -1; // the last one's time

  constructor(server) {
    this.#server = server;
    this.#db = server.db;
    this.#db.define(
      'saves',
      `
      CREATE TABLE saves (
        account TEXT PRIMARY KEY REFERENCES accounts, version INTEGER NOT NULL,
        keys INTEGER NOT NULL DEFAULT 0, bytes INTEGER NOT NULL DEFAULT 0);
      CREATE TABLE saved (account TEXT NOT NULL, key TEXT NOT NULL, value TEXT NOT NULL, PRIMARY KEY (account, key));
      CREATE TRIGGER saved_added AFTER INSERT ON saved BEGIN
        UPDATE saves SET keys = keys + 1, bytes = bytes + ${sizeOf('new')} WHERE account = new.account; END;
      CREATE TRIGGER saved_changed AFTER UPDATE ON saved BEGIN
        UPDATE saves SET bytes = bytes + ${sizeOf('new')} - (${sizeOf('old')}) WHERE account = new.account; END`,
      // Games once took over any number that another server gave them, and the numbers have an end.
      'UPDATE saves SET version = 1 WHERE version >= 1000000000',
    );
  }

  // Undefined until the whole store has been uploaded once.
  version(id) {
    return this.#db.get('SELECT version FROM saves WHERE account = ?', id)?.version;
  }

  // What the game keeps under a key: a number or a text, and the player's word like all of the save.
  value(id, key, fallback = undefined) {
    const row = this.#db.get('SELECT value FROM saved WHERE account = ? AND key = ?', id, key);
    return row ? JSON.parse(row.value) : fallback;
  }

  // The fields by which an answer hands the whole save to the game, or asks for the first one.
  copy(id) {
    const version = this.version(id);
    if (version === undefined) return { DataVersion: 0, UploadAll: true, AllKey: ['*'] };
    const sql = 'SELECT json_group_object(key, json(value)) AS saved FROM saved WHERE account = ?';
    return { DataVersion: version, Data: JSON.parse(this.#db.get(sql, id).saved), AllKey: ['*'] };
  }

  // `fields` are { Key, Val }, the later ones winning.
  change(id, version, fields, most = this.#mostBytes(id)) {
    const sql = `INSERT INTO saved SELECT ?, value ->> 0, value -> 1 FROM json_each(?) WHERE true
      ON CONFLICT DO UPDATE SET value = excluded.value`; // all at once: a save may have thousands
    this.#db.run(sql, id, JSON.stringify(fields.map(({ Key, Val }) => [Key, Val])));
    const fitting = 'UPDATE saves SET version = ? WHERE account = ? AND keys <= ? AND bytes <= ?';
    if (!this.#db.run(fitting, version, id, this.#server.settings.cloudSave.mostKeys, most))
      throw new Refusal(this.#server.isFull ? 'the server is full' : 'the save is too large');
  }

  replace(id, version, fields) {
    const most = this.#mostBytes(id);
    this.#db.run('DELETE FROM saved WHERE account = ?', id);
    this.#db.run('REPLACE INTO saves (account, version) VALUES (?, ?)', id, version);
    this.change(id, version, fields, most);
  }

  // Who never won a level and has been away for four weeks needs no copy: should they come back, their game sends it
  // again. Some are looked at each time, the longest away first.
  dropUnused() {
    const sql = 'SELECT id, lastOnline FROM accounts WHERE lastOnline > ? AND lastOnline < ? ORDER BY lastOnline LIMIT 10';
    for (const { id, lastOnline } of this.#db.all(sql, this.#lookedAt, this.#server.now() - 28 * DAY)) {
      this.#lookedAt = lastOnline;
      if (this.#server.sessions.isOnline(id)) continue;
      if (Object.entries(WON_KEYS).some(([key, first]) => this.value(id, key, first) > first)) continue;
      for (const table of ['saved', 'saves']) this.#db.run(`DELETE FROM ${table} WHERE account = ?`, id);
    }
  }

  // The last tenth of the database is for the saves of who plays: larger ones can't grow there, and at its end none can.
  #mostBytes(id) {
    const { mostBytes } = this.#server.settings.cloudSave;
    if (!this.#server.isFull) return mostBytes;
    const { bytes = 0 } = this.#db.get('SELECT bytes FROM saves WHERE account = ?', id) ?? {};
    return this.#db.bytes < this.#server.settings.limits.databaseBytes ? Math.max(bytes, PLAYED_BYTES) : bytes;
  }
}

function sizeOf(row) {
  return `length(CAST(${row}.key AS BLOB)) + length(CAST(${row}.value AS BLOB))`;
}

// What a save holds as a text of JSON: undefined where its player wrote something else.
export function parsed(json) {
  try {
    return JSON.parse(json);
  } catch {
    return undefined;
  }
}
