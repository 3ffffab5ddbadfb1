import assert from 'node:assert/strict';
import { test } from 'node:test';
import { testServer } from '../testing/test_server.js';

const send = (game, BossIndex, Score) => game.ask('UPDATE_BOSS_SCORE', { BossIndex, Score, Avatar: 'a0|f1' });

test('each stage ranks its players by their shortest time', async (t) => {
  const server = await testServer(t);
  const [ada, bob] = [await server.player(), await server.player()];
  for (const [game, stage, time] of [[ada, 1, 52000], [bob, 1, 50000], [ada, 1, 48000], [ada, 1, 60000], [bob, 2, 900]])
    await send(game, stage, time);
  const { TopUser, YourScore } = await bob.ask('GET_BOSS_TOPSCORE', { BossIndex: 1 });
  assert.deepEqual(TopUser.map((row) => [row.UserId, row.Score]), [[ada.id, 48000], [bob.id, 50000]]);
  assert.deepEqual(YourScore, { Score: 50000, RankNumber: 2 });
  assert.equal((await ada.ask('GET_BOSS_TOPSCORE', { BossIndex: 2 })).YourScore.RankNumber, -1);
  await assert.rejects(send(ada, 1, 20), /not possible/);
  await assert.rejects(send(ada, 53, 9000), /bad BossIndex/);
});
