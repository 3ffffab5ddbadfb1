// With which version of the game each player comes, whether there is a newer one, and the gift for having fetched it.
import { text } from '../frame/checks.js';
import { answerMail, giftRows } from './mail.js';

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

  answerMail(server, 'checkUpdateVersion', { appVersion: text(9, /^\d+$/) }, ({ id }, { appVersion }) => {
    const { newest, gifts } = server.settings.versions;
    const settle = 'UPDATE versions SET settled = ? WHERE account = ? AND settled < ?';
    const isUpdated = Number(appVersion) >= newest && db.run(settle, newest, id, newest) > 0;
    return { version: newest, isUpdated, gifts: isUpdated ? giftRows(gifts) : [] };
  });
}
