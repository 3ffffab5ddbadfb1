// The best times of boss mode, in milliseconds: a leaderboard for each stage, for ever.
import { number, whole } from '../frame/checks.js';
import { Refusal } from '../frame/errors.js';
import { avatarIds, Leaderboard } from '../frame/leaderboard.js';

export default function bossMode(server) {
  const { stages, leastMilliseconds } = server.settings.bossMode;
  const times = new Leaderboard(server, 'boss', { lowestWins: true });
  const BossIndex = whole(1, stages);

  server.answer('UPDATE_BOSS_SCORE', { BossIndex, Score: number(0, 2e9), Avatar: avatarIds }, (player, sent) => {
    if (sent.Score < leastMilliseconds) throw new Refusal('this time is not possible');
    return times.keep(player.id, sent.BossIndex, { Score: Math.ceil(sent.Score), Avatar: sent.Avatar });
  });
  server.answer('GET_BOSS_TOPSCORE', { BossIndex }, (player, sent) => times.standings(player.id, sent.BossIndex));
}
