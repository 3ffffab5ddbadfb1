// The slot machine: it draws the reels, and keeps the pot that all spins fill and three of symbol 0 empty.
import { randomInt } from 'node:crypto';
import { HourlyCounts } from '../frame/allowance.js';
import { nameOf } from '../frame/cards.js';
import { oneOf } from '../frame/checks.js';
import { announceJackpot } from '../frame/news.js';

function drawSymbol(weights) {
  let rest = randomInt(weights.reduce((sum, weight) => sum + weight));
  return weights.findIndex((weight) => (rest -= weight) < 0);
}

// The game pays the whole pot for each jackpot of an answer, so a second one misses by its last reel.
function drawSpins(count, weights) {
  const symbols = [];
  let isWon = false;
  while (symbols.length < 3 * count) {
    const spin = [0, 1, 2].map(() => drawSymbol(weights));
    const isJackpot = spin.every((symbol) => symbol === 0);
    if (isJackpot && isWon) spin[2] = 1;
    isWon ||= isJackpot;
    symbols.push(...spin);
  }
  return { symbols, isWon };
}

export default function jackpot(server) {
  const { db } = server;
  const told = new HourlyCounts(server); // or a robot that plays without end would cover everybody's screen
  db.define(
    'jackpot',
    `CREATE TABLE jackpotStakes (account TEXT PRIMARY KEY, cash INTEGER NOT NULL);
    CREATE TABLE jackpotWins (account TEXT NOT NULL, cash INTEGER NOT NULL, wonAt INTEGER NOT NULL)`,
  );

  function pot() {
    const { cash, players } = db.get('SELECT total(cash) AS cash, count(*) AS players FROM jackpotStakes');
    return { currentJackPot: server.settings.jackpot.firstPot + cash, totalUser: players };
  }

  server.answer('GET_CURRENT_JACKPOT', {}, () => `${pot().currentJackPot}`);

  server.answer('PLAY_MODE_JACKPOT', { Type: oneOf(0, 1) }, (player, { Type }) => {
    const { weights, growthPerSpin } = server.settings.jackpot;
    const count = Type === 1 ? 10 : 1;
    const stake = 'INSERT INTO jackpotStakes VALUES (?, ?) ON CONFLICT DO UPDATE SET cash = cash + excluded.cash';
    db.run(stake, player.id, count * growthPerSpin);
    const [filled, { symbols, isWon }] = [pot(), drawSpins(count, weights)];
    if (isWon) {
      db.run('INSERT INTO jackpotWins VALUES (?, ?, ?)', player.id, filled.currentJackPot, server.now());
      db.run('DELETE FROM jackpotStakes');
      if (told.of(player.id) === 0) announceJackpot(server, player);
      told.add(player.id);
    }
    return { yourJackPot: symbols, ...filled };
  });

  server.answer('GET_TOPSCORE_JACKPOT', {}, () => {
    const sql = `SELECT id, name, avatar, cash, wonAt FROM jackpotWins JOIN accounts ON id = account
      ORDER BY cash DESC, wonAt LIMIT ?`;
    const TopUser = db.all(sql, server.settings.limits.leaderboardRows).map((win, index) => ({
      RankNumber: index + 1,
      UserId: win.id,
      Score: win.cash,
      PlayerData: { DisplayName: nameOf(server, win), Avatar: win.avatar, RewardAt: win.wonAt },
    }));
    return { TopUser };
  });
}
