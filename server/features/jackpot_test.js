import assert from 'node:assert/strict';
import { test } from 'node:test';
import { testServer } from '../testing/test_server.js';

test('all spins fill the pot, and one jackpot a play empties it', async (t) => {
  const server = await testServer(t, { settings: { jackpot: { weights: [0, 0, 1] } } });
  const [ada, bob] = [await server.player(), await server.player()];
  const first = await ada.ask('PLAY_MODE_JACKPOT', { Type: 0 });
  assert.deepEqual(first, { yourJackPot: [2, 2, 2], currentJackPot: 1002, totalUser: 1 });
  assert.equal(await bob.ask('GET_CURRENT_JACKPOT'), '1002');

  server.settings.jackpot.weights = [1];
  const { yourJackPot, ...pot } = await bob.ask('PLAY_MODE_JACKPOT', { Type: 1 });
  assert.equal(yourJackPot.join(''), '000' + '001'.repeat(9));
  assert.deepEqual(pot, { currentJackPot: 1022, totalUser: 2 });
  assert.equal(await ada.ask('GET_CURRENT_JACKPOT'), '1000');

  await ada.ask('PLAY_MODE_JACKPOT', { Type: 0 });
  const robot = await server.player();
  for (let play = 0; play < 3; ++play) await robot.ask('PLAY_MODE_JACKPOT', { Type: 0 });
  assert.equal((await robot.pushed('newflash')).length, 1);
  server.db.run('DELETE FROM jackpotWins WHERE account = ?', robot.id);
  const { TopUser } = await ada.ask('GET_TOPSCORE_JACKPOT');
  assert.deepEqual(TopUser.map((row) => [row.RankNumber, row.UserId, row.Score]), [[1, bob.id, 1022], [2, ada.id, 1002]]);
  await assert.rejects(ada.ask('PLAY_MODE_JACKPOT', { Type: 2 }), /bad Type/);
});
