// Who came by whose link. Only the attribution service that resolves the links knows: it posts each arrival here, with
// the key of the settings. A server without one has no referrals.
import { createHash, timingSafeEqual } from 'node:crypto';
import { nameOf } from '../frame/cards.js';
import { playerId, text } from '../frame/checks.js';
import { Refusal } from '../frame/errors.js';
import { Message, PAGE, answerFriend } from './friends.js';
import { sendMail } from './mail.js';

const hashOf = (key) => createHash('sha256').update(key).digest();

export default function referrals(server) {
  const { db, accounts } = server;
  db.define(
    'referrals',
    `
    CREATE TABLE referrals (joined TEXT PRIMARY KEY REFERENCES accounts, inviter TEXT NOT NULL REFERENCES accounts);
    CREATE INDEX referrals_by_inviter ON referrals (inviter)`,
  );

  server.dictionary.set('active_referral', () => Number(Boolean(server.settings.referrals.key)));

  function credit(_, { key, af_sub5: inviter, joined }) {
    const wanted = server.settings.referrals.key;
    if (!wanted || !timingSafeEqual(hashOf(key), hashOf(wanted))) throw new Refusal('not the attribution service');
    if (inviter === joined || !accounts.find(inviter) || !accounts.find(joined)) throw new Refusal('no such players');
    const credited = db.run('INSERT OR IGNORE INTO referrals VALUES (?, ?)', joined, inviter) > 0;
    if (credited) {
      const { ShareCash: Cash, ShareCoin: Gold } = server.table('Data Friend Share');
      const values = { name: nameOf(server, accounts.find(joined)) };
      sendMail(server, inviter, { letter: 'referral', values, gifts: { Cash, Gold } });
    }
    return { credited };
  }
  const FIELDS = { key: text(200), af_sub5: playerId, joined: playerId };
  server.answer('/api/referral', FIELDS, credit, { event: 'POST', beforeLogin: true });

  answerFriend(server, Message.Invited, PAGE, ({ id }, { skip, limit }) => {
    const rows = db.all('SELECT joined FROM referrals WHERE inviter = ? ORDER BY rowid LIMIT ? OFFSET ?', id, limit, skip);
    const entry = (player) => ({ _id: player.id, DisplayName: nameOf(server, player), AvatarUrl: player.avatar });
    return { listReferrer: rows.map(({ joined }) => entry(accounts.find(joined))) };
  });
}
