// The copy of each player's store. Its version is the number of the last change in it.
import { Refusal } from './errors.js';

export class Saves {
  #server;
  #db;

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

  // The fields by which an answer hands the whole save to the game, in place of the one there.
  copy(id) {
    const sql = 'SELECT json_group_object(key, json(value)) AS saved FROM saved WHERE account = ?';
    return { DataVersion: this.version(id), Data: JSON.parse(this.#db.get(sql, id).saved), AllKey: ['*'] };
  }

  // `fields` are { Key, Val }, the later ones winning.
  change(id, version, fields) {
    const sql = `INSERT INTO saved SELECT ?, value ->> 0, value -> 1 FROM json_each(?) WHERE true
      ON CONFLICT DO UPDATE SET value = excluded.value`; // all at once: a save may have thousands
    this.#db.run(sql, id, JSON.stringify(fields.map(({ Key, Val }) => [Key, Val])));
    const { mostKeys, mostBytes } = this.#server.settings.cloudSave;
    const fitting = 'UPDATE saves SET version = ? WHERE account = ? AND keys <= ? AND bytes <= ?';
    if (!this.#db.run(fitting, version, id, mostKeys, mostBytes)) throw new Refusal('the save is too large');
  }

  replace(id, version, fields) {
    this.#db.run('DELETE FROM saved WHERE account = ?', id);
    this.#db.run('REPLACE INTO saves (account, version) VALUES (?, ?)', id, version);
    this.change(id, version, fields);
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
