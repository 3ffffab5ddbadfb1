// Keeps anybody, with or without an account, from using up the server's memory or its only thread.
import { Allowance } from './allowance.js';
import { callerOf } from './web.js';

const REQUEST = / HTTP\/\d\.\d\r?\n/g;
const DEEPEST = 64; // brackets within each other; what a game sends has ten

export class Guard {
  #server;
  #connections = new Map(); // how many, by address
  #known = new WeakSet();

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
    const allowance = new Allowance();
    let [early, unread] = [0, 0];
    const isWithin = (bytes) => {
      const { strangerBytes, bytesPerSecond, bytesAtOnce } = this.#server.settings.limits;
      if (!this.#known.has(connection)) return (early += bytes) <= strangerBytes;
      return allowance.take(bytesPerSecond, bytesAtOnce, bytes);
    };
    connection.request.socket.prependListener('data', ({ length }) => isWithin(length) || cut(connection));
    connection.on('packet', ({ data }) => isDeep(data) && cut(connection)); // before it is read
    connection.on('flush', () => (unread = 0));
    connection.on('packetCreate', ({ data }) => {
      if ((unread += data?.length ?? 0) > this.#server.settings.limits.unreadBytes) cut(connection);
    });
  }

  // Its player has logged in, and may now say more.
  letIn(connection) {
    this.#known.add(connection);
  }

  // False for one too many.
  #count(address, socket) {
    const open = this.#connections.get(address) ?? 0;
    if (open >= this.#server.settings.limits.connectionsPerAddress) return false;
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

function cut(connection) {
  connection.transport.socket.terminate();
  connection.close(true);
}

// JSON whose brackets nest deeply takes a hundred times as long to read.
function isDeep(text) {
  if (typeof text !== 'string') return false;
  let [depth, isQuoted] = [0, false];
  for (let at = 0; at < text.length; ++at) {
    const letter = text.charCodeAt(at); // "\\[]{}
    if (letter === 0x22) isQuoted = !isQuoted;
    else if (isQuoted) at += letter === 0x5c ? 1 : 0;
    else if ((letter === 0x5b || letter === 0x7b) && ++depth > DEEPEST) return true;
    else if (letter === 0x5d || letter === 0x7d) --depth;
  }
  return false;
}
