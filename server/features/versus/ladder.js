// Each player's battle points in each season of versus, and what wins and final places give.
import { giftsOfPlace } from '../../frame/gifts.js';
import { Leaderboard } from '../../frame/leaderboard.js';

// And the account's id. The game saves there the last season whose rewards it has taken. Until that is in the server's
// copy of the save, each ranking brings them again: so none is lost with an answer, and the game takes none twice.
const RECEIPT_KEY = 'PVP_SEASON_RECEIVED_';

export class Ladder {
  #server;
  #board;
  #table;

  constructor(server) {
    this.#server = server;
    this.#board = new Leaderboard(server, 'pvp');
    server.db.define(
      'pvpBattles',
      `CREATE TABLE pvpBattles (
        account TEXT NOT NULL, season INTEGER NOT NULL, played INTEGER NOT NULL, won INTEGER NOT NULL,
        PRIMARY KEY (account, season))`,
    );
  }

  get #season() {
    return this.#server.calendar.season('pvp').number;
  }
  get #rewards() {
    return (this.#table ??= this.#server.table('dataRewardsPVPMode'));
  }

  pointsOf(id) {
    return this.#board.scoreOf(id, this.#season) ?? this.#server.settings.versus.points.first;
  }

  // `outcome` is 'win', 'loss' or 'draw'. Answers the fields of it that the game is told.
  record(id, outcome) {
    const { win, loss } = this.#server.settings.versus.points;
    const eloPre = this.pointsOf(id);
    const eloCur = Math.max(0, eloPre + { win, loss: -loss, draw: 0 }[outcome]);
    this.#board.set(id, this.#season, eloCur);
    const sql = 'INSERT INTO pvpBattles VALUES (?, ?, 1, ?) ON CONFLICT DO UPDATE SET played = played + 1, won = won + excluded.won';
    this.#server.db.run(sql, id, this.#season, outcome === 'win');
    return { eloPre, eloCur, Rewards: outcome === 'win' ? this.#prize(eloPre) : {} };
  }

  standings(id) {
    const { TopUser, YourScore } = this.#board.shortStandings(id, this.#season);
    return { TopUser, YourScore: { ...YourScore, Score: this.pointsOf(id) } };
  }

  // The earliest ended season that the player has played in and not been paid for; undefined without one.
  owed(id) {
    const receipt = this.#server.saves.value(id, RECEIPT_KEY + id);
    const sql = 'SELECT min(season) AS season FROM pvpBattles WHERE account = ? AND season > ? AND season < ?';
    const { season } = this.#server.db.get(sql, id, Number.isSafeInteger(receipt) ? receipt : 0, this.#season);
    if (season === null) return undefined;
    const { Score, RankNumber } = this.#board.placeOf(id, season);
    const Rewards = giftsOfPlace(this.#rewards.rewardstopPVP, RankNumber);
    return { LastSeason: season, LastScore: Score, LastRank: RankNumber, Rewards };
  }

  // For the player's profile.
  summary(id) {
    const { Score = 0, RankNumber = 0 } = this.#board.placeOf(id) ?? {};
    const battles = this.#server.db.get('SELECT * FROM pvpBattles WHERE account = ? AND season = ?', id, this.#season);
    return { PVPRankNumber: RankNumber, PVPScore: Score, PVPWinRate: battles ? battles.won / battles.played : 0 };
  }

  #prize(points) {
    const { rewardsUpgradeRank, rewardsPvpWin } = this.#rewards;
    const rank = rewardsUpgradeRank.findLast(({ battlePoint }) => battlePoint <= points)?.eRank ?? 'Recruit';
    const { coin, honorPoint } = rewardsPvpWin.find(({ eRank }) => eRank === rank);
    return { Gold: `${coin}`, 'Honor Point': `${honorPoint}` };
  }
}
