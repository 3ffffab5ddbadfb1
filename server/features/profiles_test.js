import assert from 'node:assert/strict';
import { test } from 'node:test';
import { testServer } from '../testing/test_server.js';

function makeTester(server, { id }) {
  server.settings.login.roles[id] = 'Tester';
  server.sessions.refreshAll();
}

test('a profile shows money to testers only, and nothing of a wrong kind', async (t) => {
  const server = await testServer(t);
  const ada = await server.player({
    PREF_USER_INFO_CASH: 70,
    PREF_USER_LEVEL: 'high',
    PREF_AVATAR_INFO_CURRENT: 'https://eve.example/look',
    PREF_USER_INFO_CHARACTER_NEW: '[["a","JEEP","1","0"],null]',
    TANK_SKIN_JEEP: '{"currentSkins":"Skin_1"}',
  });
  const bob = await server.player();
  const look = () => bob.ask('GET_OTHER_USER_INFO', { UserID: ada.id });
  const { Cash, PlayerLevel, Avatar, VehicleSkins } = await look();
  assert.deepEqual([Cash, PlayerLevel, Avatar, VehicleSkins], [undefined, 0, '', '{"JEEP":{"currentSkins":"Skin_1"}}']);
  makeTester(server, bob);
  const forTester = await look();
  assert.deepEqual([forTester.Cash, forTester.AppVersion], [70, 101517]);
});

test('only the role of who is logged in bans', async (t) => {
  const server = await testServer(t);
  const [ada, eve] = [await server.player(), await server.player()];
  makeTester(server, ada);
  await assert.rejects(eve.ask('BAN_USER', { UserID: ada.id, AdminID: ada.id }));
  await assert.rejects(eve.ask('BAN_USER', { UserID: eve.id, AdminID: ada.id }));
  await ada.ask('BAN_USER', { UserID: eve.id });
  await eve.closed;
  await assert.rejects((await server.connect(eve.secret)).logIn(), { Error: 1002 });
});

test("the rules for names hold without the game's window", async (t) => {
  const server = await testServer(t);
  const eve = await server.player();
  const rename = (DisplayName) => eve.ask('SET_NAME', { DisplayName });
  for (const name of ['short', 'two words', 'TheAdMin', 'shit_99', 'ad\u200dmin_1', 'line\nbreak', '\u202eturned', 'x'.repeat(21), '\u3164\u2800a\u115fbc', 'The\u0410dm\u0456n', 'TheÂdmîn'])
    await assert.rejects(rename(name), undefined, name);
  await rename('ゆうびんやさん');
  assert.equal(server.accounts.find(eve.id).name, 'ゆうびんやさん');
  makeTester(server, eve);
  await rename('Admin');
});
