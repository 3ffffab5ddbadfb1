import assert from 'node:assert/strict';
import { test } from 'node:test';
import { DAY } from '../frame/calendar.js';
import { testServer } from '../testing/test_server.js';

test('only the secret opens an account, and a second login drops the first', async (t) => {
  const server = await testServer(t);
  const ada = await server.player({ arpu_iap: 4.99 });
  assert.ok(ada.profile.NewlyCreated && ada.profile.UploadAll);
  assert.ok(!JSON.stringify(server.db.all('SELECT * FROM secrets')).includes(ada.secret));

  for (const secret of [undefined, 'guessed', ada.id, { a: 1 }]) {
    const stranger = await (await server.connect(secret)).logIn({ PembrinId: ada.id });
    assert.notEqual(stranger.PembrinId, ada.id);
  }

  const again = await (await server.connect(ada.secret)).logIn();
  assert.deepEqual(
    [again.PembrinId, again.NewlyCreated, again.Secret, again.LTVInApp],
    [ada.id, false, undefined, 4.99],
  );
  await ada.closed;
  assert.equal((await ada.pushed('disconnect_reason'))[0][0].Error, 1003);
  assert.ok(server.sessions.isOnline(ada.id));
});

test('nothing but the login works before a login', async (t) => {
  const server = await testServer(t);
  const stranger = await server.connect();
  for (const { event, name, beforeLogin } of server.routes.values()) {
    if (beforeLogin) continue;
    const answer = event === 'POST' ? await stranger.post(name) : await stranger.emit(event, { Name: name, Body: {} });
    assert.equal(answer.Error.Error, 1007, name);
  }
});

test('the save comes along, whatever version the device has', async (t) => {
  const server = await testServer(t);
  const ada = await server.player();
  await ada.save({ coins: 5 }, 10);
  const { DataVersion, Data } = await (await server.connect(ada.secret)).logIn({ DataVersion: 99 });
  assert.deepEqual([DataVersion, Data], [10, { coins: 5 }]);
});

test('bans, old versions and floods of accounts are refused', async (t) => {
  const server = await testServer(t, {
    settings: { login: { updateBelow: 20, forceUpdateBelow: 10, newAccountsPerHour: 1 } },
  });
  const ada = await server.player();
  const logIn = async (secret, fields) => (await server.connect(secret)).logIn(fields);
  await assert.rejects(logIn(ada.secret, { AppVersion: 9 }), { Error: 2006 });
  await assert.rejects(logIn(ada.secret, { AppVersion: 19 }), { Error: 1008 });
  await assert.rejects(logIn(), { Error: -1 });

  const until = server.time + DAY;
  server.accounts.ban(ada.id, { until });
  await ada.closed;
  await assert.rejects(logIn(ada.secret), { Error: 1002, CustomData: { LockUntil: until } });
  server.time = until;
  await logIn(ada.secret);
  await logIn();
});

test('a home has one allowance, whatever IPv6 addresses and ports it takes', async (t) => {
  const server = await testServer(t, { settings: { behindProxy: true, login: { newAccountsPerHour: 1 } } });
  const logInFrom = async (address) => (await server.connect(undefined, { 'X-Forwarded-For': address })).logIn();
  for (const [first, ...same] of [
    ['2001:db8:1:2::1', '2001:db8:1:2::1:2:3', '[2001:db8:1:2::1]', '[2001:db8:1:2::1]:4001'],
    ['2001:db8:1:3::1', '2001:db8:1:3::1:2:3'],
    ['2001:db8:1::1', '2001:db8:1::1:2:3'],
    ['192.0.2.1:4001', '192.0.2.1:4002', '192.0.2.1', '192.0.2.9, 192.0.2.1'],
  ]) {
    await logInFrom(first);
    for (const address of same) await assert.rejects(logInFrom(address), { Error: -1 }, address);
  }
  for (const address of ['192.0.2.2', '::ffff:192.0.2.3', '::ffff:192.0.2.4']) await logInFrom(address);
});

test('a full database has no room for newcomers, and says so once', async (t) => {
  const server = await testServer(t);
  const ada = await server.player();
  server.settings.limits.databaseBytes = server.db.bytes;
  for (let newcomer = 0; newcomer < 3; ++newcomer) await assert.rejects((await server.connect()).logIn(), { Error: -1 });
  assert.match(server.faults.pop(), /the database is full/);
  assert.equal((await (await server.connect(ada.secret)).logIn()).PembrinId, ada.id);
});

test('in the last tenth of the database only what is played grows, and at its end nothing does', async (t) => {
  const server = await testServer(t);
  const [ada, eve] = [await server.player(), await server.player()];
  const save = (player, letters) => player.save({ text: 'x'.repeat(letters) }, 1);
  await save(ada, 50_000);
  await save(eve, 200_000);
  server.settings.limits.databaseBytes = server.db.bytes * 1.1;
  await assert.rejects(save(eve, 210_000), /full/);
  await save(eve, 200_000);
  await save(ada, 140_000);
  server.settings.limits.databaseBytes = server.db.bytes;
  await assert.rejects(save(ada, 141_000), /full/);
  await save(ada, 140_000);
});

test('who never won a level and stays away for four weeks leaves no save, and sends it again', async (t) => {
  const server = await testServer(t);
  const [ada, bob, eve] = [{ PREF_USER_INFO_MAX_LEVEL: 1 }, { PREF_USER_INFO_MAX_ZONE: 1, PREF_USER_INFO_MAX_LEVEL: 0 }, {}];
  const players = [];
  for (const save of [ada, bob, eve]) players.push(await server.player(save));
  await Promise.all(players.map((player) => player.close()));
  while (players.some(({ id }) => server.sessions.isOnline(id))) await new Promise(setImmediate);
  for (const [days, left] of [
    [27, [true, true, true]],
    [2, [true, false, false]],
  ]) {
    server.time += days * DAY;
    await server.player();
    assert.deepEqual(players.map(({ id }) => server.saves.version(id) !== undefined), left);
  }
  const back = await (await server.connect(players[1].secret)).logIn();
  assert.deepEqual([back.PembrinId, back.UploadAll], [players[1].id, true]);
});

test('the first login of a day is told as such', async (t) => {
  const server = await testServer(t);
  const { secret } = await server.player();
  for (const [days, isFirst] of [
    [0, false],
    [1, true],
  ]) {
    server.time += days * DAY;
    const game = await server.connect(secret);
    await game.logIn();
    const told = (await game.pushed('msgAsync')).flat().find(({ Name }) => Name === 'ON_USER_LOGIN');
    assert.equal(told.Body.FirstLoginToDay, isFirst);
    await game.close();
    while (server.sessions.isOnline(game.id)) await new Promise(setImmediate);
  }
});
