// Whose request is served next, for all share one thread. A player who has cost it little lately is served at once. All
// others wait until nobody else asks, and are not read meanwhile: the least costly go first, and who has waited long.
//
// A caller is an account, or before its login an address. What it may cost is an allowance of "work", in milliseconds.
// Who has rested owes nothing, and could ask for the costliest again together with a crowd. So the costliest that each
// asked for is remembered as "peak", an allowance too, and fades slowly. A single one counts little: Node may have
// collected garbage just then.
const LITTLE = 2;
const WAIT_PER_COST = 50; // so many milliseconds of waiting make up for one of work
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
  #lines = new Map(); // by caller's name: { requests, rank }, the lowest first
  #next;

  constructor(server) {
    this.#server = server;
  }

  // The connection can pause() and resume(). Its requests keep their order.
  take(connection, caller, serve) {
    if (caller.isPlayer && caller.waiting === 0 && this.#costOf(caller) < LITTLE) return this.#serve(caller, serve);
    if (!this.#lines.has(caller.name)) this.#lines.set(caller.name, { requests: [], rank: this.#rankOf(caller) });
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
    let name, line;
    for (const [other, waiting] of this.#lines) if (!line || waiting.rank < line.rank) [name, line] = [other, waiting];
    const { connection, caller, serve } = line.requests.shift();
    if (line.requests.length === 0) this.#lines.delete(name);
    --caller.waiting;
    this.#serve(caller, serve);
    if (line.requests.length > 0) line.rank = this.#rankOf(line.requests[0].caller);
    if (caller.waiting === 0) connection.resume();
    if (this.#lines.size > 0) this.#serveLater();
  }

  // By the processor's clock: on a busy machine nobody pays for the time of others. A login counts for both its names.
  #serve(caller, serve) {
    const [before, began] = [caller.name, process.cpuUsage()];
    serve();
    const { user, system } = process.cpuUsage(began);
    const work = (user + system) / 1000;
    for (const name of new Set([before, caller.name])) {
      this.#server.allowances.spend('work', name, work);
      this.#server.allowances.spend('peak', name, Math.max(0, work - this.#spent('peak', name)) / 4);
    }
  }

  // Kept while it waits: a crowd of thousands would make each choice long.
  #rankOf(caller) {
    return this.#costOf(caller) + performance.now() / WAIT_PER_COST;
  }

  #costOf({ name, unserved }) {
    return this.#spent('work', name) + this.#spent('peak', name) + unserved / BYTES_PER_COST;
  }

  #spent(kind, name) {
    const { allowances, settings } = this.#server;
    return settings.limits[`${kind}AtOnce`] - allowances.left(kind, name);
  }
}
