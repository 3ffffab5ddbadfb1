// Realtime rooms: the namespace /rooms, with a connection for each seat. A room is one hall for all its players; who
// plays with whom is its feature's business.
//
//   server.rooms.define('race', {
//     options: { Version: whole() },                                 // of the join
//     messages: { LAP: [{ Time: whole() }, (seat, { Time }) => seat.send('LAP_TAKEN', { Time })] },
//     onJoin(seat, options) {},   // may throw a Refusal
//     onAway(seat) {},            // its connection is lost; the seat waits for a while
//     onRejoin(seat) {},
//     onSecond(seat) {},          // by server.now(), also while its player is away
//     onLeave(seat) {},           // once, whatever ends the seat
//   });
//
// Each handler runs in one transaction, and what it sends leaves once that is kept.
import { randomBytes } from 'node:crypto';
import { oneOf, request, text } from './checks.js';
import { Refusal } from './errors.js';
import { callerOf } from './web.js';

export const Leave = Object.freeze({ Done: 1000, TimeUp: 4000, Wished: 4001, Banned: 4002 });

const LOOK_EVERY = 25; // milliseconds; each seat has its second at a moment of its own
const readJoin = request({ how: oneOf(0, 1, 2), name: text(40), options: (value) => value });
const readRejoin = request({ room: text(40), seat: text(40) });

class Seat {
  id = randomBytes(9).toString('base64url'); // others may know it: only its player can take it again
  socket; // none while the player is away
  awaySince;
  isOver = false;
  #server;

  constructor(server, room, player) {
    this.#server = server;
    Object.assign(this, { room, player, joinedAt: server.now(), nextSecond: server.now() + 1000 });
  }

  get isPresent() {
    return this.socket !== undefined;
  }

  // Of a present player, as limits count it.
  get address() {
    return callerOf(this.socket.request, this.#server.settings);
  }

  // An absent player gets nothing.
  send(type, record = {}) {
    this.#server.db.whenKept(() => this.socket?.emit('message', type, record));
  }

  close(code) {
    this.#server.db.whenKept(() => this.#server.rooms.end(this, code));
  }
}

export class Rooms {
  #server;
  #rooms = new Map();
  #timer = setInterval(() => this.tick(), LOOK_EVERY).unref();

  constructor(server) {
    this.#server = server;
  }

  define(name, { options = {}, messages = {}, ...handlers }) {
    const routes = Object.entries(messages).map(([type, [fields, handle]]) => [
      type,
      { name: type, fields, read: request(fields), handle },
    ]);
    const seats = new Map(); // by player: each has one at most
    this.#rooms.set(name, { ...handlers, name, readOptions: request(options), routes: new Map(routes), seats });
  }

  welcome(socket) {
    const { guard, settings } = this.#server;
    const patience = setTimeout(() => socket.data.seat || socket.conn.close(), settings.limits.secondsToLogIn * 1000);
    socket.onAny((event, ...values) => {
      const acknowledge = typeof values.at(-1) === 'function' ? values.pop() : () => {};
      if (!socket.connected) return;
      guard.take(socket.conn, () => {
        if (guard.allows('roomMessages', socket.conn)) this.#take(socket, event, values, acknowledge);
        else acknowledge({ error: new Refusal('too many requests').error });
      });
    });
    socket.on('error', () => {});
    socket.conn.once('close', () => clearTimeout(patience));
    socket.on('disconnect', () => socket.connected || guard.take(socket.conn, () => this.#lose(socket)));
  }

  // Gives each seat the second that is due, and ends those that have waited long enough.
  tick() {
    const now = this.#server.now();
    const longestAway = this.#server.settings.limits.secondsAway * 1000;
    for (const { seats } of this.#rooms.values()) {
      for (const seat of seats.values()) {
        if (!seat.isPresent && now - seat.awaySince >= longestAway) this.end(seat);
        else if (now >= seat.nextSecond) {
          seat.nextSecond = now + 1000 - ((now - seat.nextSecond) % 1000);
          this.#tell(seat, 'onSecond');
        }
      }
    }
  }

  // Without a code its game takes it for a lost connection.
  end(seat, code = undefined) {
    if (seat.isOver) return;
    seat.isOver = true;
    seat.room.seats.delete(seat.player.id);
    if (code) seat.socket?.emit('leave', code);
    this.#release(seat);
    this.#tell(seat, 'onLeave');
  }

  ban(id) {
    for (const { seats } of this.#rooms.values()) seats.get(id)?.close(Leave.Banned);
  }

  stop() {
    clearInterval(this.#timer);
    this.#rooms.clear();
  }

  #take(socket, event, [first, second], acknowledge) {
    const { seat } = socket.data;
    const refuse = (error) => acknowledge({ error });
    if (event === 'message' && seat) {
      const route = seat.room.routes.get(first);
      if (route) this.#server.serve(route, () => void route.handle(seat, route.read(second)), acknowledge, refuse);
      else refuse(new Refusal('unknown message').error);
    } else if (event === 'leave' && seat) this.end(seat);
    else if (event === 'join' && !seat) this.#enter(socket, () => this.#join(socket, first), 'onJoin', acknowledge);
    else if (event === 'rejoin' && !seat)
      this.#enter(socket, () => this.#rejoin(socket, first), 'onRejoin', acknowledge);
    else acknowledge({}); // as for "echo"
  }

  // The answer leaves before all that the room's handler sends.
  #enter(socket, find, handler, acknowledge) {
    const refuse = (error) => acknowledge({ error });
    const enter = ({ seat, options }) => {
      this.#server.db.whenKept(() => {
        this.#release(seat);
        seat.socket = socket;
        socket.data.seat = seat;
        this.#server.guard.letIn(socket.conn, seat.player.id);
        seat.room.seats.set(seat.player.id, seat);
        acknowledge({ room: seat.room.name, seat: seat.id, state: { Time: 0 } });
      });
      seat.room[handler]?.(seat, options);
    };
    // Two steps: what the end of a former seat wrote is kept, also when the new one is refused.
    const step = (work, next) => this.#server.serve({ name: handler }, work, next, refuse);
    step(find, (found) => step(() => enter(found), () => {}));
  }

  #join(socket, sent) {
    const { name, options } = readJoin(sent);
    const [player, room] = [this.#playerOf(socket), this.#rooms.get(name)];
    if (!room) throw new Refusal('no such room');
    const read = room.readOptions(options);
    if (room.seats.has(player.id)) this.end(room.seats.get(player.id));
    return { seat: new Seat(this.#server, room, player), options: read };
  }

  #rejoin(socket, sent) {
    const { room, seat: id } = readRejoin(sent);
    const seat = this.#rooms.get(room)?.seats.get(this.#playerOf(socket).id);
    if (seat?.id !== id) throw new Refusal('no such seat');
    return { seat };
  }

  #playerOf(socket) {
    const player = this.#server.accounts.findBySecret(socket.handshake.auth.secret);
    if (!player) throw new Refusal('not logged in');
    this.#server.accounts.refuseIfBanned(player);
    return player;
  }

  #release(seat) {
    const { socket } = seat;
    if (!socket) return;
    seat.socket = socket.data.seat = undefined;
    socket.disconnect(true);
  }

  #lose(socket) {
    const { seat } = socket.data;
    socket.conn.close();
    if (!seat || this.#rooms.size === 0) return;
    seat.socket = socket.data.seat = undefined;
    seat.awaySince = this.#server.now();
    this.#tell(seat, 'onAway');
  }

  #tell(seat, handler) {
    const { room } = seat;
    if (room[handler]) this.#server.guarded(`${handler} of ${room.name}`, () => this.#server.db.atomically(() => room[handler](seat)));
  }
}
