// One against one: the room in which players wait, are paired and report, and the season's ranking.
import { isoDate } from '../frame/calendar.js';
import { list, number, oneOf, optional, text, whole } from '../frame/checks.js';
import { Refusal } from '../frame/errors.js';
import { Ladder } from './versus/ladder.js';
import { Match } from './versus/match.js';

const id = optional(text(60, /^[\w -]*$/), '');
const OUTFIT = { TankId: id, LeftDroneID: id, RightDroneID: id, WeaponID: id };
const REPORT = {
  Score: number(0, 1e9),
  CurHP: number(-1, 1e15),
  MaxHP: number(0, 1e15),
  Skill: optional(list(whole(0, 999), 100), []),
  Pos: number(-1e6, 1e6),
};

export default function versus(server) {
  const ladder = new Ladder(server);
  const waiting = new Set(); // seats that have shown their card, the longest waiting first
  const last = new Map(); // by player: { rival, noShows, time }, the newest at the end

  // Who spoils one match is not to spoil the next: others come first for so many seconds of both one's waiting.
  function patience(seat, other) {
    const { afterNoShow, beforeSameAgain } = server.settings.versus.pairing;
    const [mine, theirs] = [seat, other].map(({ player }) => last.get(player.id) ?? { noShows: 0 });
    const isSame = mine.rival === other.player.id;
    return Math.max(afterNoShow * Math.max(mine.noShows, theirs.noShows), isSame ? beforeSameAgain : 0);
  }

  function remember({ player: { id } }, rival, hasCome) {
    const noShows = hasCome ? 0 : (last.get(id)?.noShows ?? 0) + 1;
    last.delete(id);
    last.set(id, { rival: rival.player.id, noShows, time: server.now() });
    for (const [other, { time }] of last) {
      if (server.now() - time < server.settings.versus.pairing.forgotten * 1000) break;
      last.delete(other);
    }
  }

  // The nearest in battle points, if either has waited long enough for that distance.
  function pair(seat) {
    const { range, widening } = server.settings.versus.pairing;
    const apart = (other) => Math.abs(other.points - seat.points);
    const reach = (other) => range + (widening * (server.now() - Math.min(seat.joinedAt, other.joinedAt))) / 1000;
    let nearest;
    for (const other of waiting) {
      if (other === seat || other.version !== seat.version || apart(other) > reach(other)) continue;
      if (server.now() - Math.max(seat.joinedAt, other.joinedAt) < patience(seat, other) * 1000) continue;
      const ahead = nearest && (patience(seat, other) - patience(seat, nearest) || apart(other) - apart(nearest));
      if (!nearest || ahead < 0) nearest = other;
    }
    if (!nearest) return;
    for (const paired of [nearest, seat]) waiting.delete(paired);
    seat.match = nearest.match = new Match(server, ladder, [nearest, seat], remember);
  }

  function ready(seat, outfit) {
    if (seat.outfit) throw new Refusal('the card has been shown');
    Object.assign(seat, { outfit, points: ladder.pointsOf(seat.player.id) });
    waiting.add(seat);
    pair(seat);
  }

  const inMatch = (step) => (seat, fields) => {
    if (!seat.match) throw new Refusal('there is no opponent yet');
    seat.match[step](seat, fields);
  };

  server.post('/api/match', { room: oneOf('pvp') }, () => ({ type: 0, roomName: 'pvp', status: 1 }));

  server.rooms.define('pvp', {
    options: { Version: whole() },
    messages: {
      READY_PVP: [OUTFIT, ready],
      GAME_START: [{}, inMatch('land')],
      SEND_GAME_SCORE: [REPORT, inMatch('report')],
      DESTROY_GATE: [{}, inMatch('fellGate')],
      PLAYER_DIE: [{}, inMatch('die')],
    },
    onJoin: (seat, { Version }) => void (seat.version = Version),
    onAway: (seat) => seat.match || seat.close(),
    onRejoin: (seat) => seat.match?.catchUp(seat),
    onSecond: (seat) => (waiting.has(seat) ? pair(seat) : seat.match?.second(seat)),
    onLeave: (seat) => waiting.delete(seat) || seat.match?.leave(seat),
  });

  server.answer('GET_TOP_BP', {}, (player) => {
    const { number: Season, end } = server.calendar.season('pvp');
    const times = { Season, EndTime: isoDate(end), CurrentTime: isoDate(server.now()) };
    return { ...ladder.standings(player.id), ...times, PVPRewards: ladder.owed(player.id) };
  });
}
