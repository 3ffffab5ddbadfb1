import assert from 'node:assert/strict';
import { test } from 'node:test';
import { DAY } from '../frame/calendar.js';
import { testServer } from '../testing/test_server.js';

const send = (game, Score, more) => game.ask('UPDATE_SCORE_SURVIVAL', { Score, TimePlay: 200, Avatar: 'a0|f1', ...more });
const top = (game) => game.ask('GET_TOPSCORE_SURVIVAL', {});

test('each player stands once, by the highest score, and the earlier of two equal ones first', async (t) => {
  const server = await testServer(t);
  const [ada, bob, cy] = [await server.player(), await server.player(), await server.player()];
  assert.deepEqual(await top(ada), { TopUser: [], YourScore: { Score: -1, RankNumber: -1 } });
  for (const [game, score] of [[bob, 500], [ada, 500], [cy, 900], [cy, 100], [bob, 500]]) {
    server.time += 1000;
    await send(game, score);
  }
  const { TopUser, YourScore } = await top(ada);
  const rows = TopUser.map((row) => [row.RankNumber, row.UserId, row.Score]);
  assert.deepEqual(rows, [[1, cy.id, 900], [2, bob.id, 500], [3, ada.id, 500]]);
  assert.deepEqual(YourScore, { Score: 500, RankNumber: 3 });
});

test('what no run can score is refused, and so is an address as a picture', async (t) => {
  const ada = await (await testServer(t)).player();
  await assert.rejects(send(ada, 5000, { TimePlay: 10 }), /not possible/);
  await assert.rejects(send(ada, 2 ** 31 - 1, { TimePlay: 7200 }), /not possible/);
  for (const score of [5000, 0]) await assert.rejects(send(ada, score, { TimePlay: 1e6 }), /not possible/);
  await assert.rejects(send(ada, 5, { Avatar: 'https://example.org/a.png' }), /bad Avatar/);
  assert.deepEqual((await top(ada)).TopUser, []);
});

test('a new season begins empty, and tells the place in an earlier one, also to who played alone', async (t) => {
  const server = await testServer(t);
  const ada = await server.player();
  const { Season } = await ada.ask('GET_SURVIVAL_INFO', { LastSeason: 0 });
  await send(ada, 700);
  assert.equal((await ada.ask('GET_SURVIVAL_INFO', { LastSeason: Season })).LastSeasonScore, undefined);
  server.time += 14 * DAY;
  const later = await ada.ask('GET_SURVIVAL_INFO', { LastSeason: Season });
  assert.deepEqual([later.Season, later.LastSeasonScore], [Season + 2, { Score: 700, RankNumber: 1 }]);
  await assert.rejects(send(ada, 700, { Season }), /season is over/);
  assert.deepEqual((await top(ada)).TopUser, []);
});
