// Who is whose friend, and who has asked to be. A change is pushed to both players; uid1 is the one who made it.
import { cardOf } from '../frame/cards.js';
import { flag, list, optional, playerId, text, whole } from '../frame/checks.js';
import { Code, Refusal } from '../frame/errors.js';

const Relation = Object.freeze({ None: 0, Request: 1, Friend: 2 });
// By the numbers that the game sends. A change is pushed under its own one.
export const Message = Object.freeze({
  Suggestions: '6001',
  Request: '6002',
  Withdraw: '6003',
  Accept: '6004',
  Reject: '6005',
  Requests: '6006',
  Friends: '6007',
  Write: '6008',
  Partners: '6009',
  Lines: '6010',
  Unfriend: '6011',
  Relation: '6013',
  Search: '6014',
  Counts: '6015',
  Follow: '6017',
  Read: '6018',
  Unread: '6019',
  Invited: '6021',
});
const [OWN_LIST_FULL, OTHER_LIST_FULL] = ['4003', '4004'];
const ZONE_KEY = 'PREF_USER_INFO_MAX_ZONE';

export const PAGE = { skip: whole(), limit: (value) => Math.min(whole()(value), 100) };

export const answerFriend = (server, code, fields, handle) => server.answer(code, fields, handle, { event: 'friend' });
export const pushFriend = ({ sessions }, id, code, body) => sessions.push(id, 'friend', id, code, JSON.stringify(body));
export const areFriends = ({ db }, id, other) =>
  Boolean(db.get('SELECT 1 FROM friends WHERE account = ? AND other = ?', id, other));

export default function friends(server) {
  const { db, accounts, sessions } = server;
  const answer = answerFriend.bind(null, server);
  // A friendship is two rows, one of each friend.
  db.define(
    'friends',
    `
    CREATE TABLE friends (
      account TEXT NOT NULL REFERENCES accounts, other TEXT NOT NULL REFERENCES accounts,
      follows INTEGER NOT NULL DEFAULT 0, PRIMARY KEY (account, other));
    CREATE TABLE friend_requests (
      receiver TEXT NOT NULL REFERENCES accounts, sender TEXT NOT NULL REFERENCES accounts,
      PRIMARY KEY (receiver, sender));
    CREATE INDEX friend_requests_by_sender ON friend_requests (sender);
    CREATE INDEX accounts_by_last_online ON accounts (lastOnline)`,
  );

  const countOf = (id) => db.get('SELECT count(*) AS count FROM friends WHERE account = ?', id).count;
  const hasAsked = (sender, receiver) =>
    Boolean(db.get('SELECT 1 FROM friend_requests WHERE sender = ? AND receiver = ?', sender, receiver));
  const askersOf = (id, { skip, limit }) =>
    db.all('SELECT sender AS uid1 FROM friend_requests WHERE receiver = ? ORDER BY rowid DESC LIMIT ? OFFSET ?', id, limit, skip);

  function limitOf(id) {
    const { least, most, perZone } = server.settings.friends;
    const zone = server.saves.value(id, ZONE_KEY);
    return Math.max(least, Math.min(most, least + perZone * (Number.isInteger(zone) ? zone - 1 : 0)));
  }

  function tell(Name, uid1, uid2, told = [uid1, uid2]) {
    for (const id of told) pushFriend(server, id, Name, { Name, uid1, uid2 });
    return { uid1 };
  }

  function takeRequest(sender, receiver) {
    if (!db.run('DELETE FROM friend_requests WHERE sender = ? AND receiver = ?', sender, receiver))
      throw new Refusal('there is no such request');
  }

  // Where a list is full, the player is told whose.
  function haveRoom(code, id, other) {
    const full = [id, other].find((one) => countOf(one) >= limitOf(one));
    if (full) pushFriend(server, id, code, { error: full === id ? OWN_LIST_FULL : OTHER_LIST_FULL });
    return !full;
  }

  function accept({ id }, { uid }) {
    if (hasAsked(uid, id) && !haveRoom(Message.Accept, id, uid)) return {};
    takeRequest(uid, id);
    db.run('INSERT INTO friends (account, other) VALUES (?, ?), (?, ?)', id, uid, uid, id);
    return tell(Message.Accept, id, uid);
  }
  answer(Message.Accept, { uid: playerId }, accept);

  answer(Message.Request, { uid: playerId }, ({ id }, { uid }) => {
    if (uid === id || !accounts.find(uid) || areFriends(server, id, uid)) throw new Refusal('nobody to ask');
    if (hasAsked(uid, id)) return accept({ id }, { uid });
    if (hasAsked(id, uid)) return tell(Message.Request, id, uid, [id]);
    if (!haveRoom(Message.Request, id, uid)) return {};
    const pair = id + uid;
    if (!server.allowances.take('friendRequests', pair)) {
      const Seconds = server.allowances.secondsToWait('friendRequests', pair);
      throw new Refusal('asked a moment ago', Code.Unknown, { CustomData: { Seconds } });
    }
    db.run('INSERT INTO friend_requests (sender, receiver) VALUES (?, ?)', id, uid);
    db.keepNewest('friend_requests', 'sender', id, server.settings.friends.openRequests);
    return tell(Message.Request, id, uid);
  });

  answer(Message.Withdraw, { uid: playerId }, ({ id }, { uid }) => {
    takeRequest(id, uid);
    return tell(Message.Withdraw, id, uid);
  });

  answer(Message.Reject, { uid: optional(playerId, ''), isMulti: flag }, ({ id }, { uid, isMulti }) => {
    for (const sender of isMulti ? askersOf(id, { skip: 0, limit: -1 }).map(({ uid1 }) => uid1) : [uid]) {
      takeRequest(sender, id);
      tell(Message.Reject, id, sender, [sender]);
    }
    return tell(Message.Reject, id, uid, [id]);
  });

  answer(Message.Unfriend, { uid: playerId }, ({ id }, { uid }) => {
    if (!areFriends(server, id, uid)) throw new Refusal('not a friend');
    db.run('DELETE FROM friends WHERE account IN (?, ?) AND other IN (?, ?)', id, uid, id, uid);
    return tell(Message.Unfriend, id, uid);
  });

  // Strangers who were here last.
  answer(Message.Suggestions, {}, ({ id }) => {
    const strangers = `SELECT id FROM accounts WHERE id != ? AND ban IS NULL
      AND id NOT IN (SELECT other FROM friends WHERE account = ?) ORDER BY lastOnline DESC LIMIT ?`;
    return { list: db.all(strangers, id, id, server.settings.friends.suggestions).map((row) => row.id) };
  });

  answer(Message.Requests, PAGE, ({ id }, page) => ({ list: askersOf(id, page) }));

  answer(Message.Friends, PAGE, ({ id }, { skip, limit }) => {
    const sql = `SELECT own.other, own.follows, back.follows AS isFollowed FROM friends own
      JOIN friends back ON back.account = own.other AND back.other = own.account
      WHERE own.account = ? ORDER BY own.rowid LIMIT ? OFFSET ?`;
    const friendship = ({ other, follows, isFollowed }) => ({
      uid1: id,
      uid2: other,
      User1FollowUser2: Boolean(follows),
      User2FollowUser1: Boolean(isFollowed),
    });
    return { list: db.all(sql, id, limit, skip).map(friendship) };
  });

  answer(Message.Relation, { uid: playerId }, ({ id }, { uid }) => {
    if (hasAsked(uid, id)) return { uid1: uid, uid2: id, type: Relation.Request };
    const type = hasAsked(id, uid) ? Relation.Request : areFriends(server, id, uid) ? Relation.Friend : Relation.None;
    return { uid1: id, uid2: uid, type };
  });

  const cardsOf = (ids) => ids.flatMap((id) => accounts.find(id) ?? []).map((player) => cardOf(server, player));
  server.answer('GET_BASE_INFO', { lsUserID: list(playerId, 100) }, (_, { lsUserID }) => cardsOf(lsUserID));

  // An id is found however it was grouped, and in small letters.
  answer(Message.Search, { text: text(100) }, ({ id }, { text }) => ({
    users: cardsOf([text.replace(/[\s-]/g, '').toUpperCase()].filter((wanted) => wanted !== id)),
  }));

  answer(Message.Counts, {}, ({ id }) => ({
    currentFriend: countOf(id),
    maxFriend: limitOf(id),
    friendStep: server.settings.friends.perZone,
  }));

  answer(Message.Follow, { uid: playerId, isFollow: flag }, ({ id }, { uid, isFollow }) => ({
    Status: db.run('UPDATE friends SET follows = ? WHERE account = ? AND other = ?', isFollow, id, uid),
  }));

  // The game learns of a request only by its push, so who was away hears of the newest now.
  sessions.onLogin(({ id }) => {
    for (const { uid1 } of askersOf(id, { skip: 0, limit: 1 })) tell(Message.Request, uid1, id, [id]);
  });
}
