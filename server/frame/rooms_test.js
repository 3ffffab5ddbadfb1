import assert from 'node:assert/strict';
import { test } from 'node:test';
import { testServer } from '../testing/test_server.js';
import { whole } from './checks.js';
import { Refusal } from './errors.js';

async function race(t) {
  const told = [];
  const tell = (what) => () => void told.push(what);
  const feature = (server) =>
    server.rooms.define('race', {
      options: { Version: whole() },
      messages: { LAP: [{ Time: whole() }, (seat, lap) => seat.send('LAP', lap)] },
      onJoin(seat, { Version }) {
        if (Version === 0) throw new Refusal('too old');
        seat.send('WELCOME');
      },
      onAway: tell('away'),
      onRejoin: tell('rejoin'),
      onLeave: tell('leave'),
    });
  const server = await testServer(t, { features: [feature] });
  return { server, told, ada: await server.player() };
}

test('only a player gets a seat, and only checked messages reach the room', async (t) => {
  const { server, ada } = await race(t);
  await assert.rejects((await server.connect('guessed')).join('race', { Version: 1 }), /not logged in/);
  await assert.rejects(ada.join('race', { Version: 0 }), /too old/);
  await assert.rejects(ada.join('other'), /no such room/);
  const seat = await ada.join('race', { Version: 1 });
  await assert.rejects(seat.tell('LAP', { Time: -1 }), /bad Time/);
  await assert.rejects(seat.tell('__proto__'), /unknown/);
  await seat.tell('LAP', { Time: 5, More: 1 });
  assert.deepEqual([await seat.heard('WELCOME'), await seat.heard('LAP')], [[{}], [{ Time: 5 }]]);
});

test('a seat waits 20 seconds, and for its own player alone', async (t) => {
  const { server, told, ada } = await race(t);
  const seat = await ada.join('race', { Version: 1 });
  await seat.cut();
  server.time += 19_000;
  await assert.rejects((await server.player()).rejoin(seat), /no such seat/);
  await (await ada.rejoin(seat)).cut();
  server.time += 20_000;
  await assert.rejects(ada.rejoin(seat), /no such seat/);
  assert.deepEqual(told, ['away', 'rejoin', 'away', 'leave']);
});

test('a second join, leaving and a ban each end a seat once', async (t) => {
  const { server, told, ada } = await race(t);
  const first = await ada.join('race', { Version: 1 });
  await (await ada.join('race', { Version: 1 })).leave();
  await first.closed;
  const last = await ada.join('race', { Version: 1 });
  server.accounts.ban(ada.id);
  await last.closed;
  assert.deepEqual([told, await last.pushed('leave')], [['leave', 'leave', 'leave'], [[4002]]]);
});
