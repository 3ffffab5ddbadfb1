import assert from 'node:assert/strict';
import { readdirSync } from 'node:fs';
import { test } from 'node:test';
import { DAY } from '../frame/calendar.js';
import { testServer } from '../testing/test_server.js';
import { sendMail } from './mail.js';

const letters = { prize: { title: { English: 'Place {place}', German: 'Platz {place}' }, content: 'Well done {0}' } };
const post = (player, name, form) => player.post(`/api/mailUser/${name}`, form);
const saveReceipt = ({ saves }, { id }, Val) => saves.replace(id, 1, [{ Key: `GIFTS_RECEIVED_${id}`, Val }]);
const listOf = async (player, language = '') => (await post(player, 'getMailList', { language })).Body.data;

test("a mail is its player's alone, gives once, and ends", async (t) => {
  const server = await testServer(t, { settings: { mail: { letters } } });
  const [ada, eve] = [await server.player(), await server.player()];
  sendMail(server, ada.id, { letter: 'prize', values: { place: 1234567 }, gifts: { Gold: 500 } });
  const [{ mailId, title }] = await listOf(ada, 'German');
  assert.deepEqual([title, (await listOf(ada))[0].title], ['Platz 1\u00a0234\u00a0567', 'Place 1,234,567']);

  for (const name of ['getMailDetail', 'markAsCollected'])
    assert.equal((await post(eve, name, { PembrinId: ada.id, mailId })).Status, 0);
  await post(eve, 'deleteMail', { PembrinId: ada.id, mailId: JSON.stringify([{ mailId }]) });
  eve.secret = 'guessed';
  assert.equal((await post(eve, 'getMailList', { PembrinId: ada.id })).Status, 0);

  assert.equal((await post(ada, 'getMailDetail', { mailId })).Body.content, 'Well done {0}');
  assert.equal((await listOf(ada))[0].status, 1);
  const gifts = (await post(ada, 'markAsCollected', { mailId })).Body;
  assert.deepEqual(gifts, [{ number: gifts[0].number, key: 'Gold', value: '500' }]);
  assert.deepEqual((await post(ada, 'markAsCollected', { mailId })).Body, gifts, 'the same, until the save has it');
  saveReceipt(server, ada, gifts[0].number);
  await post(ada, 'markAllAsRead');
  assert.deepEqual((await post(ada, 'markAllAsCollected')).Body, []);
  server.time += 30 * DAY;
  assert.deepEqual(await listOf(ada), []);
  server.time -= DAY; // the clock was wrong
  assert.equal((await listOf(ada)).length, 1);
});

test('a gift is new to a game that has taken later ones, from before a backup was restored', async (t) => {
  const server = await testServer(t, { settings: { mail: { letters } } });
  const [ada, bob] = [await server.player(), await server.player()];
  const collect = async (player) => {
    sendMail(server, player.id, { letter: 'prize', gifts: { Gold: 500, Cash: 5 } });
    return (await post(player, 'markAllAsCollected')).Body.map(({ number }) => number);
  };
  const taken = await collect(bob);
  server.db.run('DELETE FROM gifts');
  server.time += 1000;
  assert.ok(Math.min(...(await collect(bob))) > Math.max(...taken), 'also when the save has not come yet');
  const receipt = server.time + 5 * DAY;
  saveReceipt(server, ada, receipt);
  assert.deepEqual(await collect(ada), [receipt + 1, receipt + 2]);
});

test('what letters say is said in every language of the game, with the same numbers and names in it', async (t) => {
  const { letters, notes, sender } = (await testServer(t)).settings.mail;
  const languages = Object.keys(sender).sort();
  assert.equal(languages.length, readdirSync(new URL('../../assets/languages', import.meta.url)).length);
  const placesIn = (said) => said.match(/\{\w+\}/g)?.sort().join();
  for (const texts of [...Object.values(letters).flatMap(({ title, content }) => [title, content]), ...notes.map(({ text }) => text)]) {
    assert.deepEqual(Object.keys(texts).sort(), languages, texts.English ?? texts);
    for (const said of Object.values(texts)) assert.equal(placesIn(said), placesIn(texts.English), said);
  }
});

test('a mail to all comes within its times, and not again once deleted', async (t) => {
  const toAll = { spring: { letter: 'prize', from: '2026-03-05', until: '2026-03-09' } };
  const server = await testServer(t, { settings: { mail: { letters, toAll } } });
  const ada = await server.player();
  assert.deepEqual(await listOf(ada), []);
  server.time += DAY;
  assert.equal((await listOf(ada))[0].isSystemMail, 1);
  await post(ada, 'deleteAllMail');
  assert.deepEqual(await listOf(ada), []);
});

test('the gift for an update is for who had an older version, once', async (t) => {
  const server = await testServer(t, { settings: { versions: { newest: 101518 } } });
  const [old, fresh] = [await server.player(), await server.connect()];
  await fresh.logIn({ AppVersion: 101518 });
  const isDue = async (player, appVersion) => (await post(player, 'checkUpdateVersion', { appVersion })).Body.isUpdated;
  assert.deepEqual(
    [await isDue(fresh, 101518), await isDue(old, 101517), await isDue(old, 101518)],
    [false, false, true],
  );
  saveReceipt(server, old, server.time);
  assert.equal(await isDue(old, 101518), false);
});

test("who posts too fast is refused, and uses up nobody else's share", async (t) => {
  const server = await testServer(t, { settings: { limits: { postsPerSecond: 0, postsAtOnce: 2 } } });
  const [ada, eve] = [await server.player(), await server.player()];
  const outcomes = [];
  for (const player of [eve, eve, eve, ada]) outcomes.push((await post(player, 'getMailList')).Status);
  assert.deepEqual(outcomes, [1, 1, 0, 1]);
});

test('three days before the end a letter asks whether the gifts of the season are taken, and none when they are', async (t) => {
  const server = await testServer(t);
  const [ada, bob] = [await server.player(), await server.player()];
  const { number, end } = server.calendar.season('battlePass');
  const passOf = (points, more) => [
    { Key: 'Season_BattlePass', Val: number },
    { Key: 'PROGRESS_BATTLE_PASS', Val: points },
    { Key: 'PROGRESS_BATTLE_PASS_FREE0', Val: 1 },
    ...more,
  ];
  server.saves.replace(ada.id, 1, passOf(250, [{ Key: 'BATTLE_PASS_PACK_PURCHASED', Val: 1 }]));
  server.saves.replace(bob.id, 1, passOf(50, []));
  server.time = end - 4 * DAY;
  assert.deepEqual(await listOf(ada), []);
  server.time += DAY;
  assert.deepEqual([(await listOf(bob)).length, (await listOf(ada)).length, (await listOf(ada)).length], [0, 1, 1]);
  const [{ mailId }] = await listOf(ada);
  assert.match((await post(ada, 'getMailDetail', { mailId })).Body.content, /^Have you taken all the gifts/);
  server.time = end;
  assert.deepEqual(await listOf(ada), []);
});
