// What a feature is handed. Each file of features/ exports a function that takes the server and says what it answers.
import { once } from 'node:events';
import { existsSync, readdirSync } from 'node:fs';
import { createServer } from 'node:http';
import { join } from 'node:path';
import { fileURLToPath, pathToFileURL } from 'node:url';
import { Accounts } from './accounts.js';
import { Allowances } from './allowance.js';
import { Calendar } from './calendar.js';
import { request } from './checks.js';
import { Config } from './config.js';
import { Database } from './database.js';
import { Refusal } from './errors.js';
import { Gifts } from './gifts.js';
import { Guard } from './guard.js';
import { Identity } from './identity.js';
import { readOwnSettings } from './own_settings.js';
import { Rooms } from './rooms.js';
import { Saves } from './saves.js';
import { Sessions } from './sessions.js';
import { layOver, readJson } from './settings.js';
import { attachSockets, openSockets } from './sockets.js';
import { Turns } from './turns.js';
import { serveWeb } from './web.js';

const HOME = fileURLToPath(new URL('..', import.meta.url));

function featureFiles(ending) {
  const names = readdirSync(join(HOME, 'features')).filter((name) => name.endsWith(ending) && !name.includes('_test.'));
  return names.sort().map((name) => join(HOME, 'features', name));
}

export class Server {
  routes = new Map();
  #folder;
  #ownSettings;
  #listeners = [];

  // Without a folder nothing is kept. `settings` are laid over those of the files.
  static async start({ folder, settings = {}, now = Date.now, log = console.error, features = [] } = {}) {
    const server = new Server(folder, settings, now, log);
    const found = await Promise.all(featureFiles('.js').map((file) => import(pathToFileURL(file))));
    for (const feature of [...found.map((file) => file.default), ...features]) feature(server);
    for (const port of server.settings.listen.ports) await server.#listen(port);
    server.db.keepCopies();
    return server;
  }

  constructor(folder, settings, now, log) {
    this.#folder = folder;
    this.#ownSettings = settings;
    this.now = now; // milliseconds since 1970; features ask no other clock, because tests set this one
    this.log = log; // names and codes only: never what a message holds
    this.readSettings();
    this.db = new Database(folder && join(folder, 'server.db'), log);
    this.identity = new Identity(this);
    this.accounts = new Accounts(this);
    this.saves = new Saves(this);
    this.gifts = new Gifts(this);
    this.sessions = new Sessions(this);
    this.rooms = new Rooms(this);
    this.calendar = new Calendar(this);
    this.dictionary = new Config(() => this.settings.dictionary); // the game reads it by Playfab...Config
    this.remote = new Config(() => this.settings.remote); // and this one by Get...Config
    this.allowances = new Allowances(this);
    this.turns = new Turns(this);
    this.guard = new Guard(this);
    this.io = openSockets(this);
  }

  // A request on "msg". `handle(player, fields, session)` runs in one transaction and returns the answer's Body, or
  // throws a Refusal. Options: `event` for another one than "msg", `beforeLogin` for what needs no player.
  answer(name, fields, handle, { event = 'msg', beforeLogin = false } = {}) {
    if (this.routes.has(`${event} ${name}`)) throw new Error(`${name} is answered twice`);
    this.routes.set(`${event} ${name}`, { event, name, fields, read: request(fields), handle, beforeLogin });
  }
  // A request on "msgAsync", which gets no answer.
  hear(name, fields, handle) {
    this.answer(name, fields, handle, { event: 'msgAsync' });
  }
  // A form post of a player; its fields are texts. What `handle` returns goes back as it is, in JSON.
  post(path, fields, handle) {
    this.answer(path, fields, handle, { event: 'POST' });
  }
  // JSON that anybody may fetch.
  page(path, make) {
    this.answer(path, {}, make, { event: 'GET', beforeLogin: true });
  }

  // One of the game's tables in assets/data/, read anew at each call.
  table(name) {
    return readJson(join(HOME, '../assets/data', `${name}.json`));
  }

  readSettings() {
    const known = [join(HOME, 'settings.json'), ...featureFiles('.json')].map(readJson).reduce(layOver);
    const file = this.#folder && join(this.#folder, 'settings.json');
    const own = file && existsSync(file) ? readOwnSettings(file, known) : {};
    this.settings = [known, own, this.#ownSettings].reduce(layOver);
  }

  // For work outside of requests, as in timers: a fault in it is logged, and the server goes on.
  guarded(what, work) {
    try {
      work();
    } catch (fault) {
      this.#logFault(what, fault);
    }
  }

  // Runs a handler, and then exactly one of `succeed` and `fail`. One that waits (an async one) is in its transaction
  // only up to its first wait.
  serve(route, handle, succeed, fail) {
    const onTrouble = (trouble) => {
      if (!(trouble instanceof Refusal)) this.#logFault(route?.name, trouble);
      fail((trouble instanceof Refusal ? trouble : new Refusal('the server failed')).error);
    };
    this.calendar.settle();
    try {
      const answer = this.db.atomically(handle);
      if (answer instanceof Promise) answer.then((late) => succeed(late ?? {})).catch(onTrouble);
      else succeed(answer ?? {});
    } catch (trouble) {
      onTrouble(trouble);
    }
  }

  // From nine tenths of its limit on, the database takes no newcomers: the rest is for who is there.
  get isFull() {
    return this.db.bytes >= 0.9 * this.settings.limits.databaseBytes;
  }

  get address() {
    const { address, port } = this.#listeners[0].address();
    return `http://${address.includes(':') ? `[${address}]` : address}:${port}`;
  }

  // Games take it for a lost connection, and come back when they can.
  cutConnections() {
    for (const client of Object.values(this.io.engine.clients)) client.transport.socket.terminate();
    for (const listener of this.#listeners) listener.closeAllConnections();
  }

  async stop() {
    this.rooms.stop();
    const closed = this.#listeners.map((listener) => new Promise((done) => listener.close(done)));
    this.cutConnections();
    await Promise.all(closed);
    this.io.disconnectSockets(); // all are logged out while the database is open
    this.io.engine.close();
    this.turns.finish();
    this.db.close();
  }

  async #listen(port) {
    const listener = createServer((request, response) => serveWeb(this, request, response));
    attachSockets(this, listener);
    this.guard.watchListener(listener);
    this.#listeners.push(listener);
    await once(listener.listen({ port, host: this.settings.listen.host, backlog: 4096 }), 'listening');
  }

  #logFault(what, fault) {
    this.log(`${what} failed: ${fault?.stack ?? fault}`);
  }
}
