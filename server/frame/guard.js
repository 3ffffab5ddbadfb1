// Keeps anybody, with or without an account, from using up the server's memory or its only thread.
import { Caller } from './turns.js';
import { callerOf } from './web.js';

const REQUEST = / HTTP\/\d\.\d\r?\n/g;
const LARGE = 1000; // bytes at once: what a busy server finds waiting is larger
const DEEPEST = 64; // brackets within each other; what a game sends has ten

export class Guard {
  #server;
  #connections = new Map(); // how many, by address
  #callers = new WeakMap(); // by connection

  constructor(server) {
    this.#server = server;
  }

  watchListener(listener) {
    const { settings } = this.#server;
    listener.setTimeout(settings.limits.secondsWithoutReading * 1000);
    listener.on('connection', (socket) => {
      if (!settings.behindProxy && !this.#count(callerOf({ socket }, settings), socket)) return void socket.destroy();
      socket.prependListener('data', refuseSeveral);
    });
    listener.prependListener('upgrade', (request, socket) => socket.off('data', refuseSeveral));
  }

  // Behind a proxy all connections come from there, and only their requests tell from whom.
  admits(request) {
    const { settings } = this.#server;
    return !settings.behindProxy || this.#count(callerOf(request, settings), request.socket);
  }

  watchConnection(connection) {
    const { limits } = this.#server.settings;
    const caller = new Caller(callerOf(connection.request, this.#server.settings));
    this.#callers.set(connection, caller);
    let [early, unread] = [0, 0];
    const isWithin = (bytes) => {
      if (!caller.isPlayer) return (early += bytes) <= limits.strangerBytes;
      caller.unserved += bytes;
      return this.#server.allowances.take('bytes', caller.name, bytes);
    };
    const cut = () => {
      this.#server.turns.drop(caller);
      connection.transport.socket.terminate();
      connection.close(true);
    };
    const { socket } = connection.request;
    const [read] = socket.listeners('data');
    if (!read) return cut(); // it broke off before the welcome
    socket.off('data', read).on('data', (bytes) => {
      if (!isWithin(bytes.length)) return cut();
      if (bytes.length < LARGE && caller.waiting === 0) return read.call(socket, bytes);
      this.#server.turns.take(connection.transport.socket, caller, () => socket.destroyed || read.call(socket, bytes));
    });
    connection.on('packet', ({ data }) => piecesOf(data) > limits.framePieces && cut()); // before its JSON is read
    connection.on('flush', () => (unread = 0));
    connection.on('packetCreate', ({ data }) => {
      if ((unread += data?.length ?? 0) > limits.unreadBytes) cut();
    });
  }

  // Its player has logged in, and may now say more.
  letIn(connection, id) {
    Object.assign(this.#callers.get(connection), { name: id, isPlayer: true });
  }

  // Serves a request on that connection when its turn comes.
  take(connection, serve) {
    const caller = this.#callers.get(connection);
    this.#server.turns.take(connection.transport.socket, caller, () => {
      caller.unserved = 0;
      serve();
    });
  }

  // False when its caller has asked for too much of that kind, or its player for too much of the server's time.
  allows(kind, connection) {
    const { name, isPlayer } = this.#callers.get(connection);
    const { allowances } = this.#server;
    return allowances.take(kind, name) && (!isPlayer || allowances.left('work', name) > 0);
  }

  // False for one too many.
  #count(address, socket) {
    const { allowances, settings } = this.#server;
    const open = this.#connections.get(address) ?? 0;
    if (open >= settings.limits.connectionsPerAddress || !allowances.take('connections', address)) return false;
    this.#connections.set(address, open + 1);
    socket.once('close', () => {
      const left = this.#connections.get(address) - 1;
      if (left > 0) this.#connections.set(address, left);
      else this.#connections.delete(address);
    });
    return true;
  }
}

// Of one packet Node would take thousands of requests before it sends the first answer.
function refuseSeveral(packet) {
  if ((packet.toString('latin1').match(REQUEST)?.length ?? 0) < 2) return;
  packet.fill(0); // it is still read
  this.destroy();
}

// How long JSON takes to read goes with its brackets and commas, and a hundred times as long where brackets nest deeply.
function piecesOf(text) {
  if (typeof text !== 'string') return 0;
  let [pieces, depth, isQuoted] = [0, 0, false];
  for (let at = 0; at < text.length; ++at) {
    const letter = text.charCodeAt(at); // "\\[]{},
    if (letter === 0x22) isQuoted = !isQuoted;
    else if (isQuoted) at += letter === 0x5c ? 1 : 0;
    else if (letter === 0x2c) ++pieces;
    else if (letter === 0x5d || letter === 0x7d) --depth;
    else if (letter === 0x5b || letter === 0x7b) {
      ++pieces;
      if (++depth > DEEPEST) return Infinity;
    }
  }
  return pieces;
}
