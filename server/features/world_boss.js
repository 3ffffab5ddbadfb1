// The world boss: one a season, whose hit points all battles share. A battle reports its whole score, and only what
// that has grown by counts, against the boss and for the ranking. All rewards go by mail.
import { DAY } from '../frame/calendar.js';
import { nameOf } from '../frame/cards.js';
import { optional, whole } from '../frame/checks.js';
import { Refusal } from '../frame/errors.js';
import { giftsOf, giftsOfPlace } from '../frame/gifts.js';
import { Leaderboard } from '../frame/leaderboard.js';
import { announceWorldBoss } from '../frame/news.js';
import { Leave } from '../frame/rooms.js';
import { sendMail } from './mail.js';

const NAME = 'worldBoss';
const ZONE_KEY = 'PREF_USER_INFO_MAX_ZONE';
const LATEST_PLAYERS = 100;
const FOR_ALL_VERSIONS = 101516; // a game takes the record of a resting season up to this one
const PAGE = { StartPosition: optional(whole(), 0) };

export default function worldBoss(server) {
  server.db.define(
    NAME,
    `CREATE TABLE worldBosses (
      season INTEGER PRIMARY KEY, maxHp INTEGER NOT NULL, hp INTEGER NOT NULL, felledBy TEXT, felledAt INTEGER);
    CREATE TABLE worldBossBattles (account TEXT PRIMARY KEY, day INTEGER NOT NULL, count INTEGER NOT NULL)`,
  );
  const bosses = new Bosses(server);
  answerQuestions(server, bosses);
  openRoom(server, bosses);
  server.calendar.whenOver(NAME, ({ number }) => bosses.payPlaces(number));
}

class Bosses {
  #server;
  #table;

  constructor(server) {
    this.#server = server;
    this.#table = server.table('dataWorldBoss');
    this.board = new Leaderboard(server, NAME);
  }

  // It is made when somebody first asks for it.
  of(season) {
    const { db } = this.#server;
    const found = db.get('SELECT * FROM worldBosses WHERE season = ?', season);
    if (found) return found;
    const maxHp = this.#nextHp(db.get('SELECT * FROM worldBosses WHERE season < ? ORDER BY season DESC', season));
    db.run('INSERT INTO worldBosses (season, maxHp, hp) VALUES (?, ?, ?)', season, maxHp, maxHp);
    return this.of(season);
  }

  // A little less than the last season's pace would do in a whole one.
  #nextHp(last) {
    const { battles, mostGrowth } = this.#server.settings.worldBoss;
    const firstHp = Math.round(battles * this.#damageOfStrongest());
    if (!last) return firstHp;
    const { start, end } = this.#server.calendar.season(NAME, last.season);
    const pace = (last.maxHp - last.hp) / Math.max(1, (last.felledAt ?? end) - start);
    return Math.round(Math.max(firstHp, Math.min(0.8 * pace * (end - start), mostGrowth * last.maxHp)));
  }

  #damageOfStrongest() {
    const { inZone1, growth, zones } = this.#server.settings.worldBoss.damage;
    const players = this.#server.db.all('SELECT id FROM accounts ORDER BY lastOnline DESC LIMIT ?', LATEST_PLAYERS);
    const reached = players.map(({ id }) => this.#server.saves.value(id, ZONE_KEY)).filter(Number.isInteger);
    return inZone1 * growth ** (Math.min(zones, Math.max(1, ...reached)) - 1);
  }

  hit(season, player, damage) {
    const { db } = this.#server;
    const { hp, maxHp } = this.of(season);
    const left = Math.max(0, hp - damage);
    if (left === hp) return;
    const before = this.board.scoreOf(player.id, season);
    this.board.set(player.id, season, (before ?? 0) + hp - left);
    const felled = left === 0 ? [player.id, this.#server.now()] : [null, null];
    db.run('UPDATE worldBosses SET hp = ?, felledBy = ?, felledAt = ? WHERE season = ?', left, ...felled, season);

    this.#table.hpPercentReward.forEach((share, mark) => {
      if (left > share * maxHp) return;
      if (hp > share * maxHp) {
        announceWorldBoss(this.#server, player, Math.round(100 * share));
        for (const { UserId } of this.board.top(season, 0, -1)) this.#payMark(UserId, mark);
      } else if (before === undefined) this.#payMark(player.id, mark); // passed before this player came
    });
  }

  #payMark(id, mark) {
    const percent = Math.round(100 * this.#table.hpPercentReward[mark]);
    const gifts = giftsOf(this.#table.dataRewards[mark]);
    sendMail(this.#server, id, { letter: percent > 0 ? 'worldBossMark' : 'worldBossFelled', values: { percent }, gifts });
  }

  payPlaces(season) {
    for (const { UserId, RankNumber, Score } of this.board.top(season, 0, -1)) {
      sendMail(this.#server, UserId, {
        name: `worldBossPlace ${season}`,
        letter: 'worldBossPlace',
        values: { place: RankNumber, damage: Score },
        gifts: giftsOfPlace(this.#table.RewardsTopWorldBoss, RankNumber),
        userRank: { RankNumber, Score },
      });
    }
  }
}

function answerQuestions(server, bosses) {
  const { calendar, db } = server;
  const current = () => calendar.season(NAME).number;

  server.answer('GET_WORLDBOSS_INFO', {}, () => {
    const { number, end, active } = calendar.season(NAME);
    return {
      Season: number,
      EndTime: end,
      CurrentTime: server.now(),
      MaxHP: bosses.of(number).maxHp,
      Version: FOR_ALL_VERSIONS,
      Active: active,
      BossType: 1,
      ResetTime: calendar.season(NAME, number + 1).start,
    };
  });
  server.answer('GET_HP_WORLDBOSS', {}, () => bosses.of(current()).hp);

  server.answer('GET_TOPSCORE_WORLDBOSS', PAGE, ({ id }, { StartPosition }) =>
    bosses.board.shortStandings(id, current(), StartPosition, server.settings.worldBoss.rowsPerPage),
  );

  server.answer('GET_TOPKILL_WORLDBOSS', PAGE, (_, { StartPosition }) => {
    const sql = `SELECT season, id, name, avatar FROM worldBosses JOIN accounts ON id = felledBy
      ORDER BY season DESC LIMIT ? OFFSET ?`;
    const TopKillBoss = db.all(sql, server.settings.worldBoss.rowsPerPage, StartPosition).map((row) => ({
      Season: row.season,
      PembrinId: row.id,
      PlayerData: { DisplayName: nameOf(server, row), AvatarUrl: row.avatar },
    }));
    return { TopKillBoss };
  });
}

// A seat has a `battle` once that has begun: { season, startedAt, endsAt, score }.
function openRoom(server, bosses) {
  const { calendar, db } = server;
  const today = () => Math.floor(server.now() / DAY);
  const battlesToday = ({ id }) =>
    db.get('SELECT count FROM worldBossBattles WHERE account = ? AND day = ?', id, today())?.count ?? 0;

  // The code with which the seat has to be closed now, if any.
  function ending({ battle }) {
    const { number, active } = calendar.season(NAME, battle?.season);
    if (bosses.of(number).hp === 0) return Leave.Done;
    return (battle ? server.now() >= battle.endsAt : !active) ? Leave.TimeUp : undefined;
  }

  function begin(seat) {
    const sql = 'INSERT OR REPLACE INTO worldBossBattles VALUES (?, ?, ?)';
    db.run(sql, seat.player.id, today(), battlesToday(seat.player) + 1);
    const { number: season, end } = calendar.season(NAME);
    const startedAt = server.now();
    const endsAt = Math.min(startedAt + server.settings.worldBoss.seconds * 1000, end);
    seat.battle = { season, startedAt, endsAt, score: 0 };
    seat.nextSecond = startedAt + 1000;
  }

  // A player who is away hears of the end on coming back.
  function update(seat) {
    if (!seat.battle || !seat.isPresent) return;
    seat.send('WORLDBOSS_HP', { CurrentHP: bosses.of(seat.battle.season).hp });
    const code = ending(seat);
    if (code) seat.close(code);
  }

  function start(seat) {
    if (seat.isAnswered) return;
    if (!seat.battle) {
      const code = ending(seat);
      if (code) return seat.close(code);
      // It would be over at once. The game asks again each second, until the next season begins or this one rests.
      const { end } = calendar.season(NAME);
      if (end - server.now() < server.settings.worldBoss.leastSeconds * 1000) return;
      begin(seat);
    }
    seat.isAnswered = true;
    const left = Math.ceil((seat.battle.endsAt - server.now()) / 1000); // less when the first answer was lost
    seat.send('START_WORLDBOSS', { Time: Math.max(1, left) });
    update(seat);
  }

  // What a battle can have taken by now, whatever its game claims.
  function mostOf({ season, startedAt }) {
    const { mostShare, seconds } = server.settings.worldBoss;
    const played = Math.min(seconds, (server.now() - startedAt) / 1000 + 1);
    return Math.floor((bosses.of(season).maxHp * mostShare * played) / seconds);
  }

  function report(seat, { Score }) {
    const { battle } = seat;
    if (!battle) throw new Refusal('the battle has not begun');
    const score = Math.min(Score, mostOf(battle));
    if (score <= battle.score || ending(seat)) return;
    // A crowd of accounts is free, addresses are not. What is cut off here counts later, as far as it may.
    const { maxHp } = bosses.of(battle.season);
    const caller = `${battle.season} ${seat.address}`;
    const damage = Math.min(score - battle.score, Math.floor(maxHp * server.allowances.left('bossShares', caller)));
    if (damage <= 0) return;
    bosses.hit(battle.season, seat.player, damage);
    db.whenKept(() => {
      battle.score += damage;
      server.allowances.spend('bossShares', caller, damage / maxHp);
    });
    if (ending(seat)) update(seat);
  }

  server.rooms.define('worldboss', {
    messages: {
      START_WORLDBOSS: [{}, start],
      SEND_GAME_SCORE: [{ Score: whole() }, report],
      END_GAME: [{}, (seat) => seat.close(ending(seat) ?? Leave.Wished)],
    },
    onJoin({ player }) {
      if (battlesToday(player) >= server.settings.worldBoss.battlesPerDay) throw new Refusal('too many battles today');
    },
    onRejoin(seat) {
      seat.isAnswered = false; // the answer may have been lost with the connection
    },
    onSecond: update,
  });
}
