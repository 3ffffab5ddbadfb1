// With which version of the game each player comes, whether there is a newer one, and the gift for having fetched it.
import { text } from '../frame/checks.js';
import { answerMail } from './mail.js';

export const versionOf = ({ db }, id) => db.get('SELECT last FROM versions WHERE account = ?', id)?.last ?? 0;

export default function versions(server) {
  const { db } = server;
  // Up to the version `settled` no gift is due: the player began with it, or has had its gift.
  db.define(
    'versions',
    'CREATE TABLE versions (account TEXT PRIMARY KEY REFERENCES accounts, last INTEGER NOT NULL, settled INTEGER NOT NULL)',
  );

  server.sessions.onLogin(({ id }, { appVersion }) => {
    const sql = 'INSERT INTO versions VALUES (?, ?, ?) ON CONFLICT DO UPDATE SET last = excluded.last';
    if (versionOf(server, id) !== appVersion) db.run(sql, id, appVersion, appVersion);
  });

  // The game asks this at home after each login, so the answer also brings the gifts that were lost on their way.
  answerMail(server, 'checkUpdateVersion', { appVersion: text(9, /^\d+$/) }, ({ id }, { appVersion }) => {
    const { newest, gifts } = server.settings.versions;
    const settle = 'UPDATE versions SET settled = ? WHERE account = ? AND settled < ?';
    if (Number(appVersion) >= newest && db.run(settle, newest, id, newest)) server.gifts.give(id, gifts);
    const owed = server.gifts.owed(id);
    return { version: newest, isUpdated: owed.length > 0, gifts: owed };
  });
}
