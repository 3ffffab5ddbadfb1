import { DAY } from './calendar.js';

const MOST_KEPT = 200_000;

// How much each caller, an account or else an address, may ask for: so much at once, and so much more with each second,
// as the settings' limits have it for each kind ("requestsAtOnce", "requestsPerSecond"). By the machine's own clock,
// whatever the server's says.
export class Allowances {
  #server;
  #entries = new Map(); // { left, countedAt }; the oldest are forgotten first

  constructor(server) {
    this.#server = server;
  }

  left(kind, caller) {
    return this.#refill(kind, caller).left;
  }

  // False for too much, which then doesn't count.
  take(kind, caller, count = 1) {
    const entry = this.#refill(kind, caller);
    if (entry.left < count) return false;
    entry.left -= count;
    return true;
  }

  // Until one more can be taken.
  secondsToWait(kind, caller) {
    return Math.ceil((1 - this.left(kind, caller)) / this.#server.settings.limits[`${kind}PerSecond`]);
  }

  // For what is known only afterwards. It may be more than there is left.
  spend(kind, caller, count) {
    this.#refill(kind, caller).left -= count;
  }

  #refill(kind, caller) {
    const { [`${kind}AtOnce`]: atOnce, [`${kind}PerSecond`]: perSecond } = this.#server.settings.limits;
    const [name, now] = [`${kind} ${caller}`, performance.now()];
    const entry = this.#entries.get(name) ?? this.#add(name, { left: atOnce, countedAt: now });
    entry.left = Math.min(atOnce, entry.left + ((now - entry.countedAt) / 1000) * perSecond);
    entry.countedAt = now;
    return entry;
  }

  #add(name, entry) {
    if (this.#entries.size >= MOST_KEPT) this.#entries.delete(this.#entries.keys().next().value);
    this.#entries.set(name, entry);
    return entry;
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
