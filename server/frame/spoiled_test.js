// Every message that any feature answers is found here by itself, and gets values that no game would send.
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { testServer } from '../testing/test_server.js';

const MESSAGES = 10_000;

let seed = 1;
const below = (count) => (seed = (seed * 48271) % 2147483647) % count;
const pick = (list) => list[below(list.length)];

// prettier-ignore
const ODD = [
  null, true, false, 0, 1, -1, 2, 7, 50, 101517, 2 ** 31, -(2 ** 53), 1e308, 0.5, '', '0', '1', '10',
  'a|b', 'ä'.repeat(300),
  "'; DROP TABLE accounts; --", '\0', '\ud800', '__proto__', '{0}', '{}', '[]', 'country-UN', [], [[]], [1], ['x'], {},
  { length: 1e9 }, { toString: 0 }, { Long: '1' }, { 1: { Key: 'constructor', Val: 1 } }, { 1: null },
];
const EVENTS = [
  'msg',
  'msgAsync',
  'chat',
  'friend',
  'error',
  'connect',
  'disconnect',
  'disconnecting',
  'newListener',
  7,
];

function fits(read, value) {
  try {
    return (read(value), true);
  } catch {
    return false;
  }
}

// Mostly values that pass their checks, so that the handlers behind those are reached.
function spoiledFields({ fields }, values) {
  const choose = (read) => pick(below(5) > 0 ? values.filter((value) => fits(read, value)) : values);
  return Object.fromEntries(Object.entries(fields).map(([name, read]) => [name, choose(read)]));
}

const asText = (value) => (typeof value === 'string' ? value : JSON.stringify(value));
const asForm = (fields) => Object.entries(fields).map(([name, value]) => [name, asText(value)]);

function spoiledFrame() {
  const good = `42${below(99)}${JSON.stringify([pick(EVENTS), { Name: pick(ODD), Body: pick(ODD) }])}`;
  const at = below(good.length);
  return pick([
    () => good,
    () => good.slice(0, at),
    () => good.slice(0, at) + pick(['[', '"', '\\', '9', '/', '-', ',']) + good.slice(at + 1),
    () => `4${below(8)}${pick(['', '1-', '/x,', '9'.repeat(30)])}${JSON.stringify(pick(ODD))}`,
    () => `421["msg",{"Name":"UPDATE_PRIVATE_DATA_V1","Body":${'['.repeat(20_000)}${']'.repeat(20_000)}}]`,
    () => Buffer.from(good),
    () => (below(20) === 0 ? 'x'.repeat(1_100_000) : `${below(9)}`),
  ])();
}

test('spoiled messages end nothing, fail no handler and touch no other player', async (t) => {
  const server = await testServer(t);
  const ada = await server.player({ coins: 5 });
  let eve = await server.player();
  const routes = [...server.routes.values()].filter(({ event }) => event !== 'GET');

  for (let sent = 0; sent < MESSAGES; ++sent) {
    if (!eve.isOpen) eve = await server.player();
    const route = pick(routes);
    const fields = spoiledFields(route, [...ODD, ada.id, eve.id]);
    if (below(10) === 0) eve.send(spoiledFrame());
    else if (route.event === 'POST') await eve.post(route.name, asForm(fields));
    else await eve.emit(route.event, { ...fields, Name: route.name, Body: fields }).catch(() => {});
  }

  assert.deepEqual(await ada.ask('GET_CLOUD_DATA_REQUEST', { Key: 'coins' }), { Data: 5 });
});
