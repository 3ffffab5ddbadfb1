// The real server for a test: on a free port, keeping nothing, with a clock that stands until the test sets it.
import assert from 'node:assert/strict';
import { once } from 'node:events';
import { createServer } from 'node:http';
import { Server } from '../frame/server.js';
import { layOver } from '../frame/settings.js';
import { Client } from './client.js';

const UNLIMITED = {
  newcomerDays: 0,
  limits: {
    requestsPerSecond: 1e9,
    requestsAtOnce: 1e9,
    postsAtOnce: 1e9,
    roomMessagesPerSecond: 1e9,
    roomMessagesAtOnce: 1e9,
    unreadBytes: 1e9,
    bytesAtOnce: 1e9,
    connectionsPerAddress: 1e9,
    connectionsAtOnce: 1e9,
    workAtOnce: 1e9,
    bossSharesAtOnce: 1e9,
    chatLinesAtOnce: 1e9,
  },
  login: { newAccountsPerHour: 1e9 },
};
// Offers begin when the game itself lets them.
const REMOTE = { level_show_grownpack: undefined, level_on_optionalpack: undefined, sale_ads_config: undefined };

// Besides all of the Server it has `time`, `faults` (what it logged), `connect(secret, headers)`, `player(save)`, and
// `goDown()`, `comeUp()` and `openSocialNetwork()`.
export async function startTestServer({ time = '2026-03-04T12:00:00Z', settings = {}, ...options } = {}) {
  const clock = { time: Date.parse(time) };
  const faults = [];
  const server = await Server.start({
    ...options,
    settings: layOver({ ...UNLIMITED, listen: { ports: [0] }, remote: REMOTE }, settings),
    now: () => clock.time,
    log: (line) => faults.push(line),
  });
  const setTime = (time) => {
    clock.time = time;
    server.rooms.tick();
  };
  Object.defineProperty(server, 'time', { get: () => clock.time, set: setTime });
  server.faults = faults;
  server.connect = (...shown) => Client.connect(server.address, ...shown);
  server.player = async (save = {}) => {
    const client = await server.connect();
    await client.logIn();
    await client.save(save);
    return client;
  };
  const turnAway = (socket) => socket.destroy();
  server.comeUp = () => void server.io.httpServer.off('connection', turnAway);
  server.goDown = () => {
    server.io.httpServer.on('connection', turnAway);
    server.cutConnections();
  };
  server.openSocialNetwork = async () => void (server.settings.socialLink.verifier = await startSocialNetwork());
  return server;
}

// It knows the token "of-NAME" as that of NAME, and no other. Answers its address.
async function startSocialNetwork() {
  const network = createServer(({ headers }, response) => {
    response
      .setHeader('Connection', 'close')
      .end(JSON.stringify({ id: headers.authorization.match(/^Bearer of-(.+)/)?.[1] }));
  });
  await once(network.listen(0, '127.0.0.1').unref(), 'listening');
  return `http://127.0.0.1:${network.address().port}`;
}

// One that ends with the test, and fails it if it logged a fault:
//   test('...', async (t) => { const server = await testServer(t); const ada = await server.player(); ... });
export async function testServer(t, options = {}) {
  const server = await startTestServer(options);
  t.after(async () => {
    await server.stop();
    assert.deepEqual(server.faults, []);
  });
  return server;
}
