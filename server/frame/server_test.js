import assert from 'node:assert/strict';
import { get } from 'node:http';
import { test } from 'node:test';
import { setTimeout as wait } from 'node:timers/promises';
import WebSocket from 'ws';
import { testServer } from '../testing/test_server.js';
import { DAY, unixSeconds } from './calendar.js';
import { list, text, whole } from './checks.js';
import { Refusal } from './errors.js';

function notes(server) {
  server.db.define('notes', 'CREATE TABLE notes (text TEXT)');
  server.answer('NOTE', { Text: text(5), Marks: list(whole(1, 3), 2) }, (player, { Text }) => {
    server.db.run('INSERT INTO notes VALUES (?)', Text);
    server.sessions.pushAll('noted', Text);
    if (Text === 'no') throw new Refusal('not that', 2003);
    if (Text === 'fault') server.db.run('INSERT INTO notes VALUES (?)', {});
  });
  server.post('/api/whoami', { say: text(5) }, (player, { say }) => ({ id: player.id, say }));
}

test('a request that is refused or fails leaves no write and no push', async (t) => {
  const server = await testServer(t, { features: [notes] });
  const ada = await server.player();
  await assert.rejects(ada.ask('NOTE', { Text: 'no', Marks: [] }), { Error: 2003 });
  await assert.rejects(ada.ask('NOTE', { Text: 'fault', Marks: [] }), /the server failed/);
  await assert.rejects(ada.ask('NOTE', { Text: 'yes', Marks: [1, 4] }), /bad Marks.1/);
  await assert.rejects(ada.ask('NO_SUCH_THING'), /unknown request/);
  await ada.ask('NOTE', { Text: 'yes', Marks: [] });
  assert.deepEqual(server.db.all('SELECT * FROM notes'), [{ text: 'yes' }]);
  assert.deepEqual(await ada.pushed('noted'), [['yes']]);
  assert.match(server.faults.pop(), /^NOTE failed/);
});

test('a post is that of the bearer of the secret', async (t) => {
  const server = await testServer(t, { features: [notes] });
  const ada = await server.player();
  assert.deepEqual(await ada.post('/api/whoami', { say: 'ä &=', id: 'other' }), { id: ada.id, say: 'ä &=' });
  const overTheSocket = await ada.emit('POST', { Name: '/api/whoami', say: '' });
  assert.equal(overTheSocket.Error?.ErrorMessage, 'unknown request');
  await assert.rejects(ada.post('/api/whoami', { say: 'x'.repeat(20_000) }));
  server.accounts.ban(ada.id);
  assert.equal((await ada.post('/api/whoami', { say: '' })).Error.Error, 1002);
});

test('web pages are kept out', async (t) => {
  const server = await testServer(t);
  for (const [headers, isLetIn] of [
    [{}, true],
    [{ Origin: 'https://evil.example' }, false],
    [{ Host: 'evil.example' }, false],
  ]) {
    const page = await new Promise((done) => get(`${server.address}/config`, { headers }, done));
    assert.equal(page.resume().statusCode === 200, isLetIn);
    const socket = new WebSocket(`${server.address.replace('http', 'ws')}/socket.io/?EIO=4&transport=websocket`, {
      headers,
    });
    assert.equal(
      await new Promise((done) => socket.on('open', () => done(true)).on('error', () => done(false))),
      isLetIn,
    );
  }
});

test('a flood is refused, and a connection that never logs in is closed', async (t) => {
  const limits = { requestsPerSecond: 0.001, requestsAtOnce: 2 };
  const server = await testServer(t, { settings: { limits } });
  const ada = await server.player();
  await ada.ask('EVENT_STREAM_REQUEST');
  await assert.rejects(ada.ask('EVENT_STREAM_REQUEST'), { Error: -1 });
  const again = await server.connect(ada.secret);
  await again.logIn();
  await assert.rejects(again.ask('EVENT_STREAM_REQUEST'), { Error: -1 });
  server.settings.limits.secondsToLogIn = 0.2;
  await server.connect().then(
    (idle) => idle.closed,
    () => {},
  );
});

test('who costs much lets the others go first, and has an end', async (t) => {
  let served = 0;
  const costly = (server) => server.answer('COSTLY', {}, () => void (++served, atLeast(10)));
  const atLeast = (milliseconds) => {
    for (const end = performance.now() + milliseconds; performance.now() < end; );
  };
  const server = await testServer(t, { settings: { limits: { workAtOnce: 50 } }, features: [costly] });
  const hogs = await Promise.all(Array.from({ length: 10 }, () => server.player()));
  const ada = await server.player();
  const asked = hogs.flatMap((hog) => Array.from({ length: 50 }, () => hog.ask('COSTLY')));
  while (served < 20) await wait(1);
  for (let count = 0; count < 5; ++count) {
    const before = served;
    await ada.ask('EVENT_STREAM_REQUEST');
    assert.ok(served - before < 5, `${served - before} went first`);
  }
  const outcomes = await Promise.allSettled(asked);
  assert.ok(outcomes.some(({ reason }) => reason?.Error === -1));
  await ada.ask('EVENT_STREAM_REQUEST');
});

test('seasons follow from the clock, and those that ended meanwhile are settled', async (t) => {
  const settled = [];
  const fair = (server) => {
    server.calendar.whenOver('fair', ({ number }) => settled.push(number));
    server.remote.set('FAIR', () => ({ End: unixSeconds(server.calendar.season('fair').end) }));
  };
  const settings = { calendar: { fair: { everyDays: 10, fromDay: 2, days: 3 } } };
  const server = await testServer(t, { time: '2024-01-14T00:00:00Z', settings, features: [fair] });
  const [start, end] = [Date.parse('2024-01-13'), Date.parse('2024-01-16')];
  assert.deepEqual(server.calendar.season('fair'), { number: 2, start, end, active: true });
  assert.equal((await (await fetch(`${server.address}/config`)).json()).FAIR, `{"End":${end / 1000}}`);

  const ada = await server.player();
  for (const [time, seasons] of [
    [end - 1, []],
    [end, [2]],
    [start, [2]],
    [end, [2, 2]], // the clock was ahead
    [end + 25 * DAY, [2, 2, 3, 4]],
    [Date.parse('2023-12-20'), [2, 2, 3, 4]],
    [end + 25 * DAY, [2, 2, 3, 4, 0, 1, 2, 3, 4]], // it was behind, before the first season
  ]) {
    server.time = time;
    await ada.ask('EVENT_STREAM_REQUEST');
    assert.deepEqual(settled, seasons);
  }
  server.time = Date.parse('2027-03-01');
  const [last, next] = [server.calendar.season('blackFriday'), server.calendar.coming('blackFriday')];
  assert.deepEqual([last, next].map(({ start }) => new Date(start).toDateString()), ['Mon Nov 23 2026', 'Mon Nov 22 2027']);
  assert.deepEqual([last.number, next.number], [2026, 2027]);
});

test('a connection ends with its session, and gets no second one', async (t) => {
  const server = await testServer(t);
  for (const frames of [['41'], ['41', '40']]) {
    const ada = await server.player();
    for (const frame of frames) ada.send(frame);
    await Promise.race([ada.closed, wait(2000, null, { ref: false })]);
    assert.equal(ada.isOpen, false, `after ${frames}`);
  }
});

test('answers do not pile up for a game that asks faster than it reads', async (t) => {
  let answered = 0;
  const large = (server) => server.answer('LARGE', {}, () => (++answered, 'x'.repeat(800_000)));
  const server = await testServer(t, { settings: { limits: { unreadBytes: 8e6 } }, features: [large] });
  const ada = await server.player();
  ada.stopReading();
  for (let count = 0; count < 100; ++count) ada.ask('LARGE').catch(() => {});
  while (server.sessions.isOnline(ada.id)) await wait(1);
  assert.ok(answered < 50, `${answered} answers`);
  assert.equal((await (await server.player()).ask('LARGE')).length, 800_000);
});
