// The leaderboard of a mode with seasons: each player's highest score of each season. Of equal scores the earlier one
// stands higher. Its name is that of its schedule in the calendar. A mode without seasons numbers its boards itself, and
// calls `keep` and `standings`; with `lowestWins` its scores are times.
import { isoDate } from './calendar.js';
import { nameOf } from './cards.js';
import { optional, text, whole } from './checks.js';
import { Refusal } from './errors.js';

const NO_PLACE = { Score: -1, RankNumber: -1 };
// Never an address, which would tell its owner who looks at it.
export const avatarIds = optional(text(41, /^\w+\|\w+$/), '');
const SCORE = {
  Score: whole(),
  Kill: optional(whole(), 0),
  TimePlay: optional(whole(), 0),
  Season: optional(whole(-1), 0), // to which it belongs, if the game knows
  Avatar: avatarIds,
};

export class Leaderboard {
  #server;
  #name;
  #table;
  #sign; // scores are kept times this, so that the highest is always the best

  constructor(server, name, { lowestWins = false } = {}) {
    this.#sign = lowestWins ? -1 : 1;
    [this.#server, this.#name, this.#table] = [server, name, `${name}Scores`];
    server.db.define(
      this.#table,
      `CREATE TABLE ${this.#table} (
        season INTEGER NOT NULL, account TEXT NOT NULL, score INTEGER NOT NULL, reachedAt INTEGER NOT NULL,
        kills INTEGER NOT NULL, seconds INTEGER NOT NULL, avatar TEXT NOT NULL, PRIMARY KEY (season, account));
      CREATE INDEX ${this.#table}ByRank ON ${this.#table} (season, score DESC, reachedAt, account)`,
    );
  }

  // The three messages of a mode, by their names. `isPossible(sent, kept)` judges what a player sends; `kept` is
  // the best { score, seconds } of this season. `more` is added to the season's info.
  answer({ info, update, top, isPossible, more = {} }) {
    const server = this.#server;
    server.answer(info, { LastSeason: optional(whole(-1), 0) }, (player, { LastSeason }) => ({
      ...this.#info(player.id, LastSeason),
      ...more,
    }));
    server.answer(update, SCORE, (player, sent) => this.#keepInSeason(player.id, sent, isPossible));
    server.answer(top, {}, (player) => this.standings(player.id, this.#season().number));
  }

  // `page` is as for `top`.
  standings(id, season, ...page) {
    return { TopUser: this.top(season, ...page), YourScore: this.placeOf(id, season) ?? NO_PLACE };
  }

  // In the form of versus and the world boss.
  shortStandings(...asked) {
    const { TopUser, YourScore } = this.standings(...asked);
    const short = ({ DisplayName, Avatar }) => ({ DisplayName, AvatarUrl: Avatar });
    return { TopUser: TopUser.map((row) => ({ ...row, PlayerData: short(row.PlayerData) })), YourScore };
  }

  // The better of what is sent and what was kept.
  keep(id, season, { Score, Avatar, Kill = 0, TimePlay = 0 }) {
    const sent = { score: Score * this.#sign, reachedAt: this.#server.now(), kills: 0, seconds: 0 };
    const kept = this.#kept(id, season) ?? sent;
    const { score, reachedAt } = sent.score > kept.score ? sent : kept;
    const [kills, seconds] = [Math.max(kept.kills, Kill), Math.max(kept.seconds, TimePlay)];
    const sql = `INSERT OR REPLACE INTO ${this.#table} VALUES (?, ?, ?, ?, ?, ?, ?)`;
    this.#server.db.run(sql, season, id, score, reachedAt, kills, seconds, Avatar);
    return {};
  }

  // For a score that also falls.
  set(id, season, score) {
    const sql = `INSERT OR REPLACE INTO ${this.#table} VALUES (?, ?, ?, ?, 0, 0, '')`;
    this.#server.db.run(sql, season, id, score * this.#sign, this.#server.now());
  }

  scoreOf(id, season) {
    const kept = this.#kept(id, season);
    return kept && kept.score * this.#sign;
  }

  // { Score, RankNumber }, or undefined for who has not played in that season.
  placeOf(id, season = this.#season().number) {
    const kept = this.#kept(id, season);
    if (!kept) return undefined;
    const sql = `SELECT count(*) AS ahead FROM ${this.#table}
      WHERE season = ? AND score >= ? AND (score > ? OR (reachedAt, account) < (?, ?))`;
    const { ahead } = this.#server.db.get(sql, season, kept.score, kept.score, kept.reachedAt, id);
    return { Score: kept.score * this.#sign, RankNumber: ahead + 1 };
  }

  #season() {
    return this.#server.calendar.season(this.#name);
  }

  #kept(id, season) {
    return this.#server.db.get(`SELECT * FROM ${this.#table} WHERE season = ? AND account = ?`, season, id);
  }

  #info(id, lastSeason) {
    const { number, end, active } = this.#season();
    const LastSeasonScore = lastSeason < number ? this.placeOf(id, lastSeason) : undefined;
    const CurrentTime = isoDate(this.#server.now());
    return { Season: number, EndTime: isoDate(end), CurrentTime, Active: active, LastSeasonScore };
  }

  #keepInSeason(id, sent, isPossible) {
    const { number, active } = this.#season();
    if (!active || (sent.Season > 0 && sent.Season !== number)) throw new Refusal('the season is over');
    const kept = this.#kept(id, number) ?? { score: 0, seconds: 0 };
    if (!isPossible(sent, kept)) throw new Refusal('this score is not possible');
    return this.keep(id, number, sent);
  }

  // So many rows, after leaving out the first `from`; -1 is all.
  top(season, from = 0, count = this.#server.settings.limits.leaderboardRows) {
    const sql = `SELECT scores.*, name, country, accounts.avatar AS chosen
      FROM ${this.#table} AS scores JOIN accounts ON id = account
      WHERE season = ? ORDER BY score DESC, reachedAt, account LIMIT ? OFFSET ?`;
    const rows = this.#server.db.all(sql, season, count, from);
    return rows.map(({ account, score, kills, seconds, avatar, chosen, name, country }, index) => ({
      RankNumber: from + index + 1,
      Score: score * this.#sign,
      UserId: account,
      PlayerData: {
        DisplayName: nameOf(this.#server, { id: account, name }),
        Avatar: chosen || avatar,
        Kill: kills,
        TimePlay: seconds,
        Country: country,
      },
    }));
  }
}
