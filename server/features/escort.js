// The seasons and the leaderboard of the escort. The game sends the sum of its season's points.
import { DAY } from '../frame/calendar.js';
import { Leaderboard } from '../frame/leaderboard.js';

export default function escort(server) {
  function isPossible({ Score }) {
    const daysBegun = Math.floor((server.now() - server.calendar.season('escort').start) / DAY) + 1;
    return Score <= daysBegun * server.settings.escort.pointsPerDay;
  }

  new Leaderboard(server, 'escort').answer({
    info: 'GET_ESCORT_INFO',
    update: 'UPDATE_SCORE_ESCORT',
    top: 'GET_TOPSCORE_ESCORT',
    isPossible,
    more: { Version: 101517 }, // from this one on the game believes `Active`
  });
}
