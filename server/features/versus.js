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

const MOST_REMEMBERED = 1000;

export default function versus(server) {
  const ladder = new Ladder(server);
  const waiting = new Set(); // seats that have shown their card, the longest waiting first
  const last = new Map(); // each one's last rival, or '' for who hasn't landed; the newest at the end

  function remember({ player: { id } }, rival) {
    last.delete(id);
    last.set(id, rival);
    if (last.size > MOST_REMEMBERED) last.delete(last.keys().next().value);
  }

  // 1 for who has just been met, 2 for who didn't land.
  function lastChoice({ player: { id } }, { player: { id: other } }) {
    const rivals = [last.get(id), last.get(other)];
    return rivals.includes('') ? 2 : Number(rivals[0] === other || rivals[1] === id);
  }

  // The nearest in battle points, if either has waited long enough for that distance, and for somebody better.
  function pair(seat) {
    const { range, widening, forOthers } = server.settings.versus.pairing;
    const apart = (other) => Math.abs(other.points - seat.points);
    let nearest;
    for (const other of waiting) {
      const waited = (server.now() - Math.min(seat.joinedAt, other.joinedAt)) / 1000;
      if (other === seat || other.version !== seat.version || apart(other) > range + widening * waited) continue;
      if (waited < forOthers * lastChoice(seat, other)) continue;
      if (!nearest || apart(other) < apart(nearest)) nearest = other;
    }
    if (!nearest) return;
    for (const [one, rival] of [[nearest, seat], [seat, nearest]]) {
      waiting.delete(one);
      one.rival = rival.player.id;
      remember(one, '');
    }
    seat.match = nearest.match = new Match(server, ladder, [nearest, seat]);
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

  function land(seat) {
    inMatch('land')(seat);
    remember(seat, seat.rival);
  }

  server.post('/api/match', { room: oneOf('pvp') }, () => ({ type: 0, roomName: 'pvp', status: 1 }));

  server.rooms.define('pvp', {
    options: { Version: whole() },
    messages: {
      READY_PVP: [OUTFIT, ready],
      GAME_START: [{}, land],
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
