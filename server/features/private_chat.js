// What two friends write to each other. It is kept when they part, but shown only while they are friends.
import { json, playerId, record, text, whole } from '../frame/checks.js';
import { Refusal } from '../frame/errors.js';
import { cleanLine } from '../frame/words.js';
import { Message, PAGE, answerFriend, areFriends, pushFriend } from './friends.js';

const pairOf = (...ids) => ids.sort().join();

export default function privateChat(server) {
  const { db } = server;
  const answer = answerFriend.bind(null, server);
  db.define(
    'privateChat',
    `
    CREATE TABLE private_lines (
      number INTEGER PRIMARY KEY, pair TEXT NOT NULL, uid1 TEXT NOT NULL, uid2 TEXT NOT NULL, msg TEXT NOT NULL);
    CREATE INDEX private_lines_by_pair ON private_lines (pair, number);
    CREATE TABLE chat_partners (
      account TEXT NOT NULL, other TEXT NOT NULL, unread INTEGER NOT NULL, newest INTEGER NOT NULL,
      PRIMARY KEY (account, other))`,
  );

  function checkFriend(id, other) {
    if (!areFriends(server, id, other)) throw new Refusal('not a friend');
  }

  const message = json(record({ typeMessage: whole(0, 1), msg: text(500) }), 4000);
  answer(Message.Write, { uid: playerId, message }, ({ id }, { uid, message: { typeMessage, msg } }) => {
    checkFriend(id, uid);
    const clean = cleanLine(server, typeMessage, msg, { allowsLinks: true });
    const line = { uid1: id, uid2: uid, msg: JSON.stringify({ typeMessage, msg: clean }) };
    keep(line);
    for (const told of [id, uid]) pushFriend(server, told, Message.Write, line);
    return { uid1: id };
  });

  function keep({ uid1, uid2, msg }) {
    const pair = pairOf(uid1, uid2);
    db.run('INSERT INTO private_lines (pair, uid1, uid2, msg) VALUES (?, ?, ?, ?)', pair, uid1, uid2, msg);
    db.keepNewest('private_lines', 'pair', pair, server.settings.friends.keptLines);
    const note = `INSERT INTO chat_partners VALUES (?, ?, ?, (SELECT max(number) FROM private_lines))
      ON CONFLICT DO UPDATE SET unread = unread + excluded.unread, newest = excluded.newest`;
    db.run(note, uid1, uid2, 0);
    db.run(note, uid2, uid1, 1);
  }

  const PARTNERS = 'chat_partners JOIN friends USING (account, other) WHERE account = ?';
  answer(Message.Partners, PAGE, ({ id }, { skip, limit }) => {
    const rows = db.all(`SELECT other, unread FROM ${PARTNERS} ORDER BY newest DESC LIMIT ? OFFSET ?`, id, limit, skip);
    return { chatList: rows.map(({ other, unread }) => ({ other, newMsg: unread > 0 })) };
  });
  answer(Message.Unread, {}, ({ id }) => db.get(`SELECT coalesce(sum(unread), 0) AS newMessage FROM ${PARTNERS}`, id));

  answer(Message.Lines, { uid: playerId, ...PAGE }, ({ id }, { uid, skip, limit }) => {
    checkFriend(id, uid);
    const sql = 'SELECT uid1, uid2, msg FROM private_lines WHERE pair = ? ORDER BY number DESC LIMIT ? OFFSET ?';
    return { chatHistory: db.all(sql, pairOf(id, uid), limit, skip) };
  });

  answer(Message.Read, { uid: playerId }, ({ id }, { uid }) => {
    db.run('UPDATE chat_partners SET unread = 0 WHERE account = ? AND other = ?', id, uid);
    return { uid1: id };
  });
}
