import { DAY } from './calendar.js';

// How fast somebody may ask: so many requests at once, and so many more with each second. By the machine's own clock,
// whatever the server's says.
export class Allowance {
  #left = Infinity;
  #countedAt = 0;

  // Counts a request, or so many bytes. False for one too many.
  take(perSecond, atOnce, count = 1) {
    const now = performance.now();
    this.#left = Math.min(atOnce, this.#left + ((now - this.#countedAt) / 1000) * perSecond);
    this.#countedAt = now;
    if (this.#left < count) return false;
    this.#left -= count;
    return true;
  }
}

const MOST_CALLERS = 50_000;

// One for each caller. Who has been quiet longest is forgotten first.
export class Allowances {
  #byCaller = new Map();

  take(caller, perSecond, atOnce) {
    const allowance = this.#byCaller.get(caller) ?? new Allowance();
    this.#byCaller.delete(caller);
    this.#byCaller.set(caller, allowance);
    if (this.#byCaller.size > MOST_CALLERS) this.#byCaller.delete(this.#byCaller.keys().next().value);
    return allowance.take(perSecond, atOnce);
  }
}

// How often each has done something in this hour of the server's clock. Not in the database, where a refusal undoes all.
export class HourlyCounts {
  #server;
  #hour;
  #counts;

  constructor(server) {
    this.#server = server;
  }

  of(who) {
    const hour = Math.floor(this.#server.now() / (DAY / 24));
    if (this.#hour !== hour) [this.#hour, this.#counts] = [hour, new Map()];
    return this.#counts.get(who) ?? 0;
  }

  add(who) {
    const count = this.of(who) + 1;
    this.#counts.set(who, count);
  }
}
