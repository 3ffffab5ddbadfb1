// The chat of the world and of each country. A line goes to those who have subscribed, its sender among them.
import { nameOf } from '../frame/cards.js';
import { json, record, text, whole } from '../frame/checks.js';
import { Role } from '../frame/accounts.js';
import { Refusal } from '../frame/errors.js';
import { cleanLine } from '../frame/words.js';

const HISTORY = '7002';
const SEND = '7003';
const SUBSCRIBE = '7004';
const UNSUBSCRIBE = '7005';

const channelsOf = (player) => ['global-chat', `country-${player.country}`];

export default function chat(server) {
  const { db, sessions } = server;
  const answer = (code, fields, handle) => server.answer(code, fields, handle, { event: 'chat' });
  const lastSent = new Map();
  db.define(
    'chat',
    `
    CREATE TABLE chat (number INTEGER PRIMARY KEY, channel TEXT NOT NULL, line TEXT NOT NULL);
    CREATE INDEX chat_by_channel ON chat (channel, number)`,
  );

  const Chanel = text(40);
  function checkChannel(player, channel) {
    if (!channelsOf(player).includes(channel)) throw new Refusal('not a channel of this player');
  }

  answer(HISTORY, { Chanel }, (player, { Chanel }) => {
    checkChannel(player, Chanel);
    const rows = db.all('SELECT line FROM chat WHERE channel = ? ORDER BY number', Chanel);
    return `[${rows.map(({ line }) => line).join()}]`;
  });

  const Body = json(record({ msg: text(500), type: whole(0, 1) }), 4000);
  answer(SEND, { Chanel, Body }, (player, { Chanel, Body: { msg, type } }, { address }) => {
    checkChannel(player, Chanel);
    checkMayWrite(player);
    if (!server.allowances.take('chatLines', address)) throw new Refusal('too many lines from there');
    const { id, avatar } = player;
    const line = JSON.stringify({ id, name: nameOf(server, player), avatar, msg: cleanLine(server, type, msg), type });
    keep(Chanel, line);
    db.whenKept(() => {
      lastSent.set(id, server.now());
      server.io.to(Chanel).emit(Chanel, line);
    });
  });

  function checkMayWrite({ id, role }) {
    const { dictionary, chat } = server.settings;
    if (Number(dictionary.active_chat) !== 1 && role === Role.Player) throw new Refusal('the chat is closed');
    const since = server.now() - (lastSent.get(id) ?? -Infinity);
    if (since >= 0 && since < chat.secondsBetweenLines * 1000) throw new Refusal('too soon');
  }

  function keep(channel, line) {
    db.run('INSERT INTO chat (channel, line) VALUES (?, ?)', channel, line);
    db.keepNewest('chat', 'channel', channel, server.settings.chat.keptLines);
  }

  const leave = (player, { socket }) => channelsOf(player).forEach((channel) => socket.leave(channel));
  answer(SUBSCRIBE, {}, (player, _, { socket }) => void socket.join(channelsOf(player)));
  answer(UNSUBSCRIBE, {}, (player, _, session) => leave(player, session));
  sessions.onLogout((player, session) => {
    leave(player, session);
    const longAgo = server.now() - server.settings.chat.secondsBetweenLines * 1000;
    for (const [id, time] of lastSent) if (time <= longAgo) lastSent.delete(id);
  });
}
