import assert from 'node:assert/strict';
import { mkdtempSync, rmSync } from 'node:fs';
import { connect } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { test } from 'node:test';
import { setTimeout as wait } from 'node:timers/promises';
import WebSocket from 'ws';
import { Client } from '../testing/client.js';
import { startProgram } from '../testing/program.js';
import { testServer } from '../testing/test_server.js';
import { Caller } from './turns.js';

const head = (path, more = '') => `GET ${path} HTTP/1.1\r\nHost: 127.0.0.1\r\n${more}\r\n`;
const UPGRADE = head(
  '/socket.io/?EIO=4&transport=websocket',
  'Connection: Upgrade\r\nUpgrade: websocket\r\nSec-WebSocket-Version: 13\r\nSec-WebSocket-Key: dGhlIHNhbXBsZSBub25jZQ==\r\n',
);
const LARGE_FRAME = Buffer.concat([Buffer.from([0x81, 0xff, 0, 0, 0, 0, 0, 0x0e, 0, 0, 0, 0, 0, 0]), Buffer.alloc(900_000, '[')]);

test('strangers who ask without end and never read leave the server up', async (t) => {
  const folder = mkdtempSync(join(tmpdir(), 'server-'));
  process.env.NODE_OPTIONS = '--max-old-space-size=96';
  const program = await startProgram(folder);
  const strangers = [];
  t.after(async () => {
    strangers.forEach((stranger) => stranger.destroy());
    program.process.kill();
    await program.ended;
    rmSync(folder, { recursive: true });
  });

  const port = Number(new URL(program.address).port);
  for (const [greeting, flood] of [
    ['', head('/config').repeat(1500)],
    ['', head('/socket.io/?transport=polling').repeat(1500)],
    [UPGRADE, LARGE_FRAME],
  ]) {
    for (let count = 0; count < 100; ++count) {
      const stranger = connect({ port, host: '127.0.0.1', localAddress: '127.0.0.2' }, () => stranger.write(greeting));
      strangers.push(stranger.pause().on('error', () => {}));
      const writing = setInterval(() => stranger.writableNeedDrain || stranger.write(flood), 20);
      stranger.once('close', () => clearInterval(writing));
    }
  }
  await wait(2000);
  const ada = await Client.connect(program.address);
  assert.equal((await ada.logIn()).NewlyCreated, true);
  assert.equal(program.errors, '');
});

test('who breaks off before the welcome leaves the server up', async (t) => {
  const server = await testServer(t);
  const broken = Buffer.concat([Buffer.from(UPGRADE), Buffer.from([0xf1, 0x80, 0, 0, 0, 0])]);
  for (let count = 0; count < 100; ++count) {
    const stranger = connect(Number(new URL(server.address).port), '127.0.0.1', () => stranger.write(broken));
    await new Promise((done) => stranger.on('error', () => {}).on('close', done).resume());
  }
  await server.player();
});

test('no second connection takes over the session of a first, past all limits', async (t) => {
  const server = await testServer(t);
  const ada = await server.player();
  const [sid] = Object.keys(server.io.engine.clients);
  const second = new WebSocket(`${server.address.replace('http', 'ws')}/socket.io/?EIO=4&transport=websocket&sid=${sid}`);
  assert.equal(await new Promise((done) => second.on('open', () => done('let in')).on('error', () => done('refused'))), 'refused');
  await ada.ask('EVENT_STREAM_REQUEST');
});

test('an address has so many connections, and gets others for those that it closes', async (t) => {
  const server = await testServer(t, { settings: { limits: { connectionsPerAddress: 2 } } });
  const [ada] = [await server.player(), await server.player()];
  await assert.rejects(server.connect());
  await ada.close();
  while (server.io.engine.clientsCount > 1) await wait(1);
  await server.player();
});

test('who sends what takes long to read pays for it, whatever it asks', async (t) => {
  const server = await testServer(t, { settings: { limits: { workAtOnce: 1000 } } });
  const ada = await server.player();
  const before = server.allowances.left('work', ada.id);
  const long = Array(8000).fill({ a: {} });
  for (let count = 0; count < 10; ++count) await assert.rejects(ada.ask('NO_SUCH_THING', long), /unknown request/);
  assert.ok(server.allowances.left('work', ada.id) < before - 15);
  await assert.rejects(ada.ask('NO_SUCH_THING', [...long, ...long]), /closed/);
});

test('a crowd that rests between costly requests lets others go first', async (t) => {
  const work = () => {
    for (const began = process.cpuUsage(); process.cpuUsage(began).user < 20_000; );
  };
  const server = await testServer(t, { features: [(server) => server.answer('WORK', {}, work)], settings: { limits: { workPerSecond: 1e9 } } });
  const crowd = [];
  for (let count = 0; count < 10; ++count) crowd.push(await server.player());
  const ada = await server.player();
  for (const foe of crowd) await foe.ask('WORK');
  const answered = [];
  const note = (client, name) => client.ask(name).then(() => answered.push(name));
  await Promise.all([...crowd.map((foe) => note(foe, 'WORK')), note(ada, 'GET_HP_WORLDBOSS')]);
  assert.ok(answered.indexOf('GET_HP_WORLDBOSS') < 5);
});

test('a crowd of thousands that leaves at once is soon dealt with', async (t) => {
  const { turns } = await testServer(t);
  const connection = { pause() {}, resume() {} };
  let served = 0;
  const began = process.cpuUsage();
  for (let count = 0; count < 5000; ++count) turns.take(connection, new Caller(`caller ${count}`), () => ++served);
  turns.finish();
  assert.equal(served, 5000);
  assert.ok(process.cpuUsage(began).user < 2_000_000);
});

test('only who has logged in may send much, and nobody without end', async (t) => {
  const server = await testServer(t, { settings: { limits: { bytesAtOnce: 500_000 } } });
  const deep = JSON.parse('['.repeat(100) + ']'.repeat(100));
  for (const value of ['x'.repeat(100_000), deep]) await assert.rejects((await server.connect()).emit('hello', value));
  const ada = await server.player();
  for (const isOpen of [true, false]) {
    await ada.save({ text: 'x'.repeat(300_000) }).catch(() => {});
    assert.equal(ada.isOpen, isOpen);
  }
});
