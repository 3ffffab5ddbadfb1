// The connections of games, and who is logged in on which. An account has one at a time.
import { Code, Refusal } from './errors.js';

const LOGGED_IN = 'logged in'; // the room of them all

export class Session {
  player; // undefined before the login
  appVersion; // of the game, from its login on

  constructor(socket, address) {
    this.socket = socket;
    this.address = address;
    this.secret = socket.handshake.auth.secret;
  }
}

export class Sessions {
  #server;
  #byPlayer = new Map();
  #onLogin = [];
  #onLogout = [];

  constructor(server) {
    this.#server = server;
  }

  isOnline(id) {
    return this.#byPlayer.has(id);
  }

  // `hear(player, session)`: after the login has been answered, and when the player is gone.
  onLogin(hear) {
    this.#onLogin.push(hear);
  }
  onLogout(hear) {
    this.#onLogout.push(hear);
  }

  // Pushes leave once what the handler wrote is kept, before its answer. An absent player gets nothing.
  push(id, event, ...values) {
    this.#server.db.whenKept(() => this.#byPlayer.get(id)?.socket.emit(event, ...values));
  }
  pushAll(event, ...values) {
    this.#server.db.whenKept(() => this.#server.io.to(LOGGED_IN).emit(event, ...values));
  }

  // Tells the player's game why, and closes its connection.
  drop(id, refusal) {
    this.push(id, 'disconnect_reason', refusal.error);
    this.#server.db.whenKept(() => this.#byPlayer.get(id)?.socket.disconnect(true));
  }

  logIn(session, id) {
    this.#server.db.whenKept(() => {
      if (session.player?.id === id || !session.socket.connected) return;
      this.logOut(session);
      this.drop(id, new Refusal('the account plays on another device', Code.MultiDeviceOnline));
      const player = (session.player = this.#server.accounts.find(id));
      this.#byPlayer.set(id, session);
      session.socket.join(LOGGED_IN);
      this.#server.guard.letIn(session.socket.conn, id);
      queueMicrotask(() => session.player && this.#tell(this.#onLogin, player, session));
    });
  }

  logOut(session) {
    const { player } = session;
    if (!player) return;
    if (this.#byPlayer.get(player.id) === session) this.#byPlayer.delete(player.id); // not one that came meanwhile
    session.player = undefined;
    this.#tell(this.#onLogout, player, session);
  }

  // The account has changed, or the settings that give roles.
  refresh(id) {
    const session = this.#byPlayer.get(id);
    if (session) session.player = this.#server.accounts.find(id);
  }
  refreshAll() {
    for (const id of this.#byPlayer.keys()) this.refresh(id);
  }

  #tell(hearers, player, session) {
    const { db } = this.#server;
    for (const hear of hearers)
      this.#server.guarded('a login or logout', () => db.atomically(() => hear(player, session)));
  }
}
