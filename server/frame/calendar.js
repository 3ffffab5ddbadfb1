// Seasons and events. They follow from the clock and the plan in the settings alone, because this server is mostly
// off: what ended meanwhile is settled before the next request.

import { Role } from './accounts.js';

export const DAY = 24 * 3600 * 1000;

// The forms in which the game reads times, from milliseconds since 1970.
export const isoDate = (time) => new Date(time).toISOString().slice(0, 19);
export const unixSeconds = (time) => Math.floor(time / 1000);

const yearOf = (time) => new Date(time).getUTCFullYear();

// The first Monday of a year from a day on, such as "11-19".
function mondayFrom(year, day) {
  const from = Date.parse(`${year}-${day}`);
  return from + ((8 - new Date(from).getUTCDay()) % 7) * DAY;
}

export class Calendar {
  #server;
  #settlers = [];

  constructor(server) {
    this.#server = server;
    server.db.define('calendar', 'CREATE TABLE settled (name TEXT PRIMARY KEY, season INTEGER NOT NULL)');
  }

  // The season of a schedule that began last, or the one of that number. The first has number 1; those of a yearly one
  // are numbered by the year.
  season(name, number = undefined) {
    const { calendar, firstDay } = this.#server.settings;
    if (!calendar[name]) throw new Error(`the calendar has no schedule "${name}"`);
    const { everyDays, fromDay = 0, yearly, days = everyDays } = calendar[name];
    const [first, now] = [Date.parse(firstDay) + fromDay * DAY, this.#server.now()];
    const startOf = (number) => (yearly ? mondayFrom(number, yearly) : first + (number - 1) * everyDays * DAY);
    if (number === undefined) {
      number = yearly ? yearOf(now) : Math.floor((now - first) / (everyDays * DAY)) + 1;
      if (startOf(number) > now) --number;
    }
    const start = startOf(number), end = start + days * DAY;
    return { number, start, end, active: start <= now && now < end };
  }

  // The season that runs, else the next. For a newcomer it begins when their first days are over.
  coming(name, player = undefined) {
    const last = this.season(name), from = this.endOfFirstDays(player);
    const season = last.active && from < last.end ? last : this.season(name, last.number + 1);
    return { ...season, start: Math.max(season.start, from) };
  }

  // Until then a player is spared what sells or asks for more time than they have found their way; testers aren't.
  endOfFirstDays(player) {
    const days = this.#server.settings.newcomerDays;
    if (!days || player?.role !== Role.Player) return 0;
    const { createdAt } = player; // in the future after a clock that was ahead
    return createdAt > this.#server.now() ? 0 : createdAt + days * DAY;
  }

  // `settle(season)` runs for each season that ends from the first start on, in their order, each in a transaction. After
  // a clock that was ahead it runs again, so it must give each player only once. A schedule has one such handler.
  whenOver(name, settle) {
    if (this.#settlers.some((other) => other.name === name)) throw new Error(`"${name}" is settled twice`);
    const { db } = this.#server;
    db.run('INSERT OR IGNORE INTO settled VALUES (?, ?)', name, this.#lastOver(name));
    this.#settlers.push({ name, settle, done: db.get('SELECT season FROM settled WHERE name = ?', name).season });
  }

  // One that fails is tried again before the next request, and holds up no other.
  settle() {
    for (const settler of this.#settlers) {
      this.#server.guarded(`the end of a season of ${settler.name}`, () => {
        const last = this.#lastOver(settler.name);
        settler.done = Math.min(settler.done, last);
        while (settler.done < last) this.#settleNext(settler);
      });
    }
  }

  #settleNext(settler) {
    const { db } = this.#server;
    db.atomically(() => {
      db.run('UPDATE settled SET season = ? WHERE name = ?', settler.done + 1, settler.name);
      settler.settle(this.season(settler.name, settler.done + 1));
    });
    ++settler.done;
  }

  #lastOver(name) {
    const { number, active } = this.season(name);
    return active ? number - 1 : number;
  }
}
