import assert from 'node:assert/strict';
import { test } from 'node:test';
import { numbered } from '../testing/client.js';
import { testServer } from '../testing/test_server.js';

const upload = (game, Data) => game.ask('UPDATE_PRIVATE_DATA_V1', { Data });

test('changes count in the order of their numbers, and once', async (t) => {
  const server = await testServer(t);
  const [ada, bob] = [await server.player({ old: 'kept' }), await server.player({ coins: 1 })];
  const long = { Long: '638000000000000001' };
  await upload(ada, { 10: { Key: 'coins', Val: 10 }, 9: { Key: 'coins', Val: 9 }, 2: { Key: '__proto__', Val: long } });
  await upload(ada, { 10: { Key: 'coins', Val: -1 }, 11: { Key: 'name', Val: '' } });

  await upload(bob, { 1999999999: { Key: 'coins', Val: 1 } });

  const { DataVersion, Data } = server.saves.copy(ada.id);
  assert.equal(DataVersion, 11);
  assert.deepEqual(Object.entries(Data).sort(), [
    ['__proto__', long],
    ['coins', 10],
    ['name', ''],
    ['old', 'kept'],
  ]);
  assert.deepEqual(await bob.ask('GET_CLOUD_DATA_REQUEST', { Key: 'coins', Default: 0 }), { Data: 1 });
  assert.deepEqual(await bob.ask('GET_CLOUD_DATA_REQUEST', { Key: 'old', Default: 0 }), { Data: 0 });
});

test('an upload that is too large changes nothing', async (t) => {
  const server = await testServer(t, { settings: { cloudSave: { mostKeys: 3, mostBytes: 100 } } });
  const ada = await server.player({ a: 1 });
  await assert.rejects(upload(ada, numbered(1, { a: 2, b: 2, c: 2, d: 2 })), /too large/);
  await assert.rejects(upload(ada, numbered(1, { a: 2, b: 'x'.repeat(100) })), /too large/);
  await assert.rejects(ada.save({ b: 'x'.repeat(100) }, 5), /too large/);
  assert.deepEqual(server.saves.copy(ada.id), { DataVersion: 0, Data: { a: 1 }, AllKey: ['*'] });
  for (let number = 1; number < 5; ++number) await upload(ada, numbered(number, { a: `${number}`.repeat(80) }));
});

test('an older save never replaces a newer one', async (t) => {
  const server = await testServer(t);
  const ada = await server.player({ gone: 1 });
  await ada.save({ zone: 5 }, 50);
  await ada.pushed('msgAsync');
  await ada.save({ zone: 2 }, 49);
  const [[push]] = await ada.pushed('msgAsync');
  assert.deepEqual([push.Name, push.Body.DataVersion, push.Body.Data], ['DATA_CHANGED_RESPONSE', 50, { zone: 5 }]);
});
