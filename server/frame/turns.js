// Whose request is served next, for all share one thread. A player who has cost it little lately is served at once. All
// others wait until nobody else asks, and are not read meanwhile: the least costly go first, and who has waited long.
//
// A caller is an account, or before its login an address. What it may cost is an allowance of "work", in milliseconds.
const LITTLE = 2;
const WAIT_PER_COST = 10; // so many milliseconds of waiting make up for one of work
const BYTES_PER_COST = 1000; // a large message comes after all small ones

// What a connection's requests count for.
export class Caller {
  isPlayer = false;
  unserved = 0; // bytes that have come since the last request
  waiting = 0; // requests

  constructor(address) {
    this.name = address;
  }
}

export class Turns {
  #server;
  #lines = new Map(); // by caller's name: { requests, since }
  #next;

  constructor(server) {
    this.#server = server;
  }

  // The connection can pause() and resume(). Its requests keep their order.
  take(connection, caller, serve) {
    if (caller.isPlayer && caller.waiting === 0 && this.#costOf(caller) < LITTLE) return this.#serveNow(caller, serve);
    if (!this.#lines.has(caller.name)) this.#lines.set(caller.name, { requests: [], since: performance.now() });
    this.#lines.get(caller.name).requests.push({ connection, caller, serve });
    if (caller.waiting++ === 0) connection.pause();
    this.#serveLater();
  }

  // Nobody waits for the answers any more.
  drop(caller) {
    const line = this.#lines.get(caller.name);
    if (line) line.requests = line.requests.filter((request) => request.caller !== caller);
    if (line?.requests.length === 0) this.#lines.delete(caller.name);
    caller.waiting = 0;
  }

  // Serves all that still wait.
  finish() {
    while (this.#lines.size > 0) this.#serveNext();
  }

  #serveLater() {
    this.#next ??= setImmediate(() => {
      this.#next = undefined;
      if (this.#lines.size > 0) this.#serveNext();
    });
  }

  #serveNext() {
    const rank = ([, { requests, since }]) => this.#costOf(requests[0].caller) + since / WAIT_PER_COST;
    const [name, line] = [...this.#lines].reduce((first, other) => (rank(other) < rank(first) ? other : first));
    const { connection, caller, serve } = line.requests.shift();
    line.since = performance.now();
    if (line.requests.length === 0) this.#lines.delete(name);
    --caller.waiting;
    this.#serveWaiting(caller, serve);
    if (caller.waiting === 0) connection.resume();
    if (this.#lines.size > 0) this.#serveLater();
  }

  // Also on a busy machine nobody pays for more than his share of its time.
  #serveNow(caller, serve) {
    const began = performance.now();
    serve();
    this.#server.allowances.spend('work', caller.name, Math.min(performance.now() - began, LITTLE / 2));
  }

  // By the processor's clock, which is exact, but slow to read. A login counts for both its names.
  #serveWaiting(caller, serve) {
    const [before, began] = [caller.name, process.cpuUsage()];
    serve();
    const { user, system } = process.cpuUsage(began);
    for (const name of new Set([before, caller.name])) this.#server.allowances.spend('work', name, (user + system) / 1000);
  }

  #costOf({ name, unserved }) {
    const { allowances, settings } = this.#server;
    return settings.limits.workAtOnce - allowances.left('work', name) + unserved / BYTES_PER_COST;
  }
}
