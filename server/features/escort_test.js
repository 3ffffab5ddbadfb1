import assert from 'node:assert/strict';
import { test } from 'node:test';
import { testServer } from '../testing/test_server.js';

test('more points than the days of a season can bring are refused', async (t) => {
  const ada = await (await testServer(t)).player();
  await ada.ask('UPDATE_SCORE_ESCORT', { Score: 42 });
  await assert.rejects(ada.ask('UPDATE_SCORE_ESCORT', { Score: 3000 }), /not possible/);
  assert.deepEqual((await ada.ask('GET_TOPSCORE_ESCORT', {})).YourScore, { Score: 42, RankNumber: 1 });
});
