import assert from 'node:assert/strict';
import { test } from 'node:test';
import { DAY } from '../frame/calendar.js';
import { testServer } from '../testing/test_server.js';

const EASY = { battles: 10, damage: { inZone1: 100 }, mostShare: 1000 }; // 1000 hit points, to be felled at once
const settings = { worldBoss: { ...EASY, battlesPerDay: 2, rowsPerPage: 2 } };
const hpOf = (game) => game.ask('GET_HP_WORLDBOSS');
const report = (seat, Score) => seat.tell('SEND_GAME_SCORE', { Score }).catch((refusal) => assert.ok(!refusal.Error, refusal));
const codeOf = (seat) => seat.closed.then(() => seat.pushed('leave')).then(([[code]]) => code);
const lettersOf = (server, { id }) =>
  server.db.all('SELECT contents FROM mails WHERE account = ? ORDER BY id', id).map(({ contents }) => JSON.parse(contents));

async function begin(game) {
  const seat = await game.join('worldboss');
  await seat.tell('START_WORLDBOSS');
  return seat;
}

test('he suits who fights him, and whatever a game claims, no battle takes more than a tenth', async (t) => {
  const server = await testServer(t);
  await server.player({ PREF_USER_INFO_MAX_ZONE: 4 });
  const ada = await server.player({ PREF_USER_INFO_MAX_ZONE: 26 });
  const { MaxHP } = await ada.ask('GET_WORLDBOSS_INFO');
  assert.ok(MaxHP > 15 * 6.5e6 && MaxHP < 15 * 7.5e6, `${MaxHP}`);
  const shareLeft = async () => (await hpOf(ada)) / MaxHP;
  for (let battle = 0; battle < 20; ++battle) await report(await begin(ada), 2e9); // one after the other
  assert.ok((await shareLeft()) > 0.99);
  const seat = await begin(ada);
  for (let second = 0; second < 259; ++second) {
    server.time += 1000;
    await report(seat, 2e9);
  }
  assert.ok((await shareLeft()) > 0.89 && (await shareLeft()) < 0.91);
});

test('players of one address take three quarters of him at once, however many they are', async (t) => {
  const server = await testServer(t, { settings: { ...settings, limits: { bossSharesAtOnce: 0.75 } } });
  const crowd = [await server.player(), await server.player(), await server.player()];
  for (let season = 0; season < 2; ++season) {
    for (const game of crowd) await report(await begin(game), 5000);
    const { MaxHP } = await crowd[0].ask('GET_WORLDBOSS_INFO');
    const shareLeft = (await hpOf(crowd[0])) / MaxHP;
    assert.ok(shareLeft > 0.24 && shareLeft < 0.26, `${shareLeft}`);
    server.time += 7 * DAY;
  }
});

test("only the growth of a battle's score counts, and none that is early", async (t) => {
  const server = await testServer(t, { settings });
  const ada = await server.player();
  const seat = await ada.join('worldboss');
  await assert.rejects(seat.tell('SEND_GAME_SCORE', { Score: 5 }));
  for (let i = 0; i < 3; ++i) await seat.tell('START_WORLDBOSS');
  assert.deepEqual(await seat.heard('START_WORLDBOSS'), [{ Time: 260 }]);
  for (const score of [50, 50, 20, 80]) await report(seat, score);
  for (const Score of [-1, 0.5]) await assert.rejects(seat.tell('SEND_GAME_SCORE', { Score }));
  await seat.cut();
  const again = await ada.rejoin(seat);
  await report(again, 90);
  server.time += 1000;
  assert.deepEqual(await again.heard('WORLDBOSS_HP'), [{ CurrentHP: 910 }]);
  await again.tell('START_WORLDBOSS');
  assert.deepEqual(await again.heard('START_WORLDBOSS'), [{ Time: 259 }]);
  await report(await begin(ada), 10);
  assert.deepEqual((await ada.ask('GET_TOPSCORE_WORLDBOSS')).YourScore, { Score: 100, RankNumber: 1 });
});

test('a room closes with the reason, and a day has only so many battles', async (t) => {
  const server = await testServer(t, { settings });
  const ada = await server.player();
  const first = await begin(ada);
  first.tell('END_GAME').catch(() => {});
  assert.equal(await codeOf(first), 4001);
  const second = await begin(ada);
  server.time += 260_000;
  assert.equal(await codeOf(second), 4000);
  await assert.rejects(ada.join('worldboss'));
  server.time += DAY;
  await begin(ada);
});

test('a battle ends with its season, and none begins in the last seconds of one', async (t) => {
  const server = await testServer(t, { settings, time: '2026-03-08T23:59:00Z' });
  const early = await begin(await server.player());
  assert.deepEqual(await early.heard('START_WORLDBOSS'), [{ Time: 60 }]);
  server.time += 55_000;
  const late = await begin(await server.player());
  assert.deepEqual(await late.heard('START_WORLDBOSS'), []);
  server.time += 5000;
  assert.equal(await codeOf(early), 4000);
  await late.tell('START_WORLDBOSS');
  assert.deepEqual(await late.heard('START_WORLDBOSS'), [{ Time: 260 }]);
});

test('all who hit it get each mark once and their place, and the next boss is stronger', async (t) => {
  const server = await testServer(t, { settings });
  const [ada, bob, cy, dee] = [await server.player(), await server.player(), await server.player(), await server.player()];
  const seats = [await begin(ada), await begin(bob), await begin(cy)];
  await report(seats[0], 600);
  await report(seats[2], 100);
  await seats[2].cut();
  await report(seats[1], 900);
  server.time += 1000;
  seats[2] = await cy.rejoin(seats[2]);
  server.time += 1000;
  assert.deepEqual(await Promise.all(seats.map(codeOf)), [1000, 1000, 1000]);
  assert.equal(await hpOf(dee), 0);
  assert.deepEqual((await dee.pushed('newflash')).map(([, news]) => JSON.parse(news).PercentBoss), ['75', '50', '25', '0']);
  assert.equal((await dee.ask('GET_TOPKILL_WORLDBOSS')).TopKillBoss[0].PembrinId, bob.id);

  const page = async (StartPosition) =>
    (await dee.ask('GET_TOPSCORE_WORLDBOSS', { StartPosition })).TopUser.map((row) => [row.RankNumber, row.Score]);
  assert.deepEqual([await page(0), await page(2), await page(3)], [[[1, 600], [2, 300]], [[3, 100]], []]);

  server.time += 7 * DAY;
  const { MaxHP } = await dee.ask('GET_WORLDBOSS_INFO');
  assert.ok(MaxHP > 2000 && MaxHP <= 4000);
  assert.equal(await hpOf(dee), MaxHP);
  for (const [index, game] of [ada, bob, cy].entries()) {
    const values = lettersOf(server, game).map(({ values }) => values.percent ?? `place ${values.place}`);
    assert.deepEqual(values, [75, 50, 25, 0, `place ${index + 1}`]);
  }
  assert.deepEqual(lettersOf(server, ada).at(-1).gifts, { Cash: '100', Glory_Chest: '4' });
  assert.deepEqual(lettersOf(server, dee), []);
});

test('a clock that is ahead for a moment costs no prize, and pays none twice', async (t) => {
  const server = await testServer(t, { settings: { worldBoss: { ...settings.worldBoss, battles: 1e4 } } });
  const [ada, bob] = [await server.player(), await server.player()];
  await report(await begin(ada), 5);
  for (const days of [400, -400]) {
    server.time += days * DAY;
    await ada.ask('GET_WORLDBOSS_INFO');
  }
  for (const weeks of [1, 2]) {
    await report(await begin(bob), 5);
    server.time += 7 * DAY;
    await ada.ask('GET_WORLDBOSS_INFO');
    assert.deepEqual([ada, bob].map((game) => lettersOf(server, game).length), [1, weeks]);
  }
});
