// The Socket.IO side: takes connections, and brings each request to its handler and the outcome back.
import { Server as SocketServer } from 'socket.io';
import { Code, Refusal } from './errors.js';
import { Session } from './sessions.js';
import { callerOf, isFromGame } from './web.js';

// On these events a request stands in an envelope, { Name, Body }, and so does its answer. On all others the request
// bears its Name itself, and the answer is bare.
const ENVELOPED = ['msg', 'msgAsync'];
const OF_THE_WEB = ['GET', 'POST']; // as events their requests would go past the web's limits

export function openSockets(server) {
  const io = new SocketServer({
    serveClient: false,
    transports: ['websocket'],
    maxHttpBufferSize: server.settings.limits.frameBytes,
    maxBufferedChunks: 2000, // of a frame: each keeps a kilobyte, though one byte be in it
    allowRequest: (request, decide) =>
      decide(null, isFromGame(request, server.settings) && server.guard.admits(request)),
  });
  // A second session on one connection would begin with a fresh rate and a fresh time to log in.
  const welcomed = new WeakSet();
  const once = (greet) => (socket) => {
    if (welcomed.has(socket.conn)) return socket.conn.close(true);
    welcomed.add(socket.conn);
    greet(socket);
  };
  io.on('connection', once((socket) => welcome(server, socket)));
  io.of('/rooms').on('connection', once((socket) => server.rooms.welcome(socket)));
  return io;
}

// All listeners share one engine.
export function attachSockets({ io, guard, identity }, listener) {
  if (io.engine) return void io.engine.attach(listener, { path: '/socket.io/' });
  io.attach(listener);
  // Or a second connection could take over the session of a first, and the guard would watch the wrong one.
  io.engine.use((request, _, next) => next(request._query.sid ? new Error('only new sessions') : undefined));
  io.engine.on('connection', (connection) => guard.watchConnection(connection));
  io.engine.on('headers', (headers, request) => Object.assign(headers, identity.prove(request)));
}

function welcome(server, socket) {
  const session = new Session(socket, callerOf(socket.request, server.settings));
  const patience = setTimeout(
    () => session.player || socket.conn.close(),
    server.settings.limits.secondsToLogIn * 1000,
  );
  socket.onAny((event, ...values) => {
    if (socket.connected) server.guard.take(socket.conn, () => take(server, session, event, values));
  });
  socket.on('error', () => {}); // a game may name an event so, and unheard it would end the program
  socket.conn.once('close', () => clearTimeout(patience));
  socket.on('disconnect', () => {
    if (socket.connected) return;
    socket.conn.close();
    server.guard.take(socket.conn, () => server.sessions.logOut(session)); // after what its player asked for last
  });
}

function take(server, session, event, values) {
  const acknowledge = typeof values.at(-1) === 'function' ? values.pop() : () => {};
  const isEnveloped = ENVELOPED.includes(event);
  const [message] = values;
  const isNamed = typeof message?.Name === 'string' && !OF_THE_WEB.includes(event);
  const route = isNamed ? server.routes.get(`${event} ${message.Name}`) : undefined;
  server.serve(
    route,
    () => {
      if (!server.guard.allows('requests', session.socket.conn)) throw new Refusal('too many requests', Code.ServerDown);
      if (!session.player && !route?.beforeLogin) throw new Refusal('not logged in', Code.NotLogin);
      if (!route) throw new Refusal('unknown request');
      return route.handle(session.player, route.read(isEnveloped ? message.Body : message), session);
    },
    (answer) => acknowledge(isEnveloped ? { Status: 1, Body: answer } : answer),
    (error) => acknowledge({ Status: 0, Error: error }),
  );
}
