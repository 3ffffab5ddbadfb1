// Who the players are. A player is { id, name, avatar, country, facebookId, role, createdAt, lastOnline, ban }, as the
// database has it at that moment; times are milliseconds since 1970. Only a secret proves an account, and only the
// secrets' hashes are kept.
import { createHash, randomBytes, randomInt } from 'node:crypto';
import { Code, Refusal } from './errors.js';

export const Role = Object.freeze({ Player: 0, Tester: 1, Manager: 2, Admin: 99 });

const ID_LETTERS = '23456789ABCDEFGHJKLMNPQRSTUVWXYZ'; // players read them to each other
const CHANGEABLE = ['name', 'avatar', 'facebookId', 'lastOnline', 'ban'];

const hashOf = (secret) => createHash('sha256').update(secret).digest('hex');

export class Accounts {
  #server;
  #db;

  constructor(server) {
    this.#server = server;
    this.#db = server.db;
    this.#db.define(
      'accounts',
      `
      CREATE TABLE accounts (
        id TEXT PRIMARY KEY, name TEXT NOT NULL DEFAULT '', avatar TEXT NOT NULL DEFAULT '', country TEXT NOT NULL,
        facebookId TEXT UNIQUE, createdAt INTEGER NOT NULL, lastOnline INTEGER NOT NULL DEFAULT 0, ban TEXT);
      CREATE TABLE secrets (hash TEXT PRIMARY KEY, account TEXT NOT NULL REFERENCES accounts) WITHOUT ROWID`,
    );
  }

  // Each answers undefined when there is none.
  find(id) {
    return this.#player(this.#db.get('SELECT * FROM accounts WHERE id = ?', id));
  }
  findBySecret(secret) {
    if (typeof secret !== 'string' || !secret) return undefined;
    const sql = 'SELECT accounts.* FROM secrets JOIN accounts ON id = account WHERE hash = ?';
    return this.#player(this.#db.get(sql, hashOf(secret)));
  }
  findByFacebook(facebookId) {
    return this.#player(this.#db.get('SELECT * FROM accounts WHERE facebookId = ?', facebookId));
  }

  create(country) {
    const id = Array.from({ length: 12 }, () => ID_LETTERS[randomInt(ID_LETTERS.length)]).join('');
    this.#db.run('INSERT INTO accounts (id, country, createdAt) VALUES (?, ?, ?)', id, country, this.#server.now());
    return this.find(id);
  }

  // One more secret for the account: each of its devices has its own.
  issueSecret(id) {
    const secret = randomBytes(32).toString('base64url');
    this.#db.run('INSERT INTO secrets VALUES (?, ?)', hashOf(secret), id);
    return secret;
  }

  // accounts.change(player.id, { name: 'Ada' })
  change(id, values) {
    for (const [column, value] of Object.entries(values)) {
      if (!CHANGEABLE.includes(column)) throw new Error(`an account has no changeable "${column}"`);
      this.#db.run(`UPDATE accounts SET ${column} = ? WHERE id = ?`, value, id);
    }
    this.#db.whenKept(() => this.#server.sessions.refresh(id));
  }

  // Locks the account and drops its player. Without `until` it is for good; `clearData` erases the device's save.
  ban(id, { until, reason = 'banned', clearData = false } = {}) {
    this.change(id, { ban: JSON.stringify({ until, reason, clearData }) });
    this.#server.sessions.drop(id, banRefusal({ until, reason, clearData }));
    this.#server.rooms.ban(id);
  }

  refuseIfBanned({ ban }) {
    if (ban && this.#server.now() < (ban.until ?? Infinity)) throw banRefusal(ban);
  }

  #player(row) {
    if (!row) return undefined;
    const { roles, everyoneIsTester } = this.#server.settings.login;
    const role = Role[roles[row.id]] ?? (everyoneIsTester ? Role.Tester : Role.Player);
    return { ...row, role, ban: JSON.parse(row.ban) };
  }
}

function banRefusal({ until, reason, clearData }) {
  return new Refusal(reason, Code.AccountBanned, {
    ClearData: clearData,
    CustomData: until ? { LockUntil: until } : null,
  });
}
