// The seasons and the leaderboard of survival. The game pays for a place by itself, once it hears of it.
import { Leaderboard } from '../frame/leaderboard.js';

export default function survival(server) {
  // The game sends its best score with its best time, which no run of that score has exceeded.
  function isPossible({ Score, TimePlay }, kept) {
    const { pointsPerSecond, doubledAfter, longestRun, mostPoints } = server.settings.survival;
    const seconds = Math.max(TimePlay, kept.seconds) + 1;
    const possible = seconds * pointsPerSecond * (1 + (seconds / doubledAfter) ** 2);
    return TimePlay <= longestRun && Score <= Math.min(possible, mostPoints);
  }

  new Leaderboard(server, 'survival').answer({
    info: 'GET_SURVIVAL_INFO',
    update: 'UPDATE_SCORE_SURVIVAL',
    top: 'GET_TOPSCORE_SURVIVAL',
    isPossible,
  });
}
