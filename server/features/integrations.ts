import { token, type TokenType } from "#common/records/token.ts";
import { user, type User } from "#common/records/user.ts";
import { textOf } from "#common/values.ts";
import { publicRoute, userRoute, type Call, type OpenCall } from "../engine/call.ts";
import type { Feature } from "../engine/feature.ts";
import { notFound, HttpError } from "../engine/httpError.ts";
import { findToken, issueToken, deleteToken } from "../engine/tokens.ts";
import { broadcastUser } from "./users/public.ts";

/** Messengers that users can connect: token type and property of the account. */
const messengers = new Map<string, { code: TokenType; account: keyof User }>([
  ["slack", { code: "slackUserVerification", account: "slackUserId" }],
  ["telegram", { code: "telegramUserVerification", account: "telegramId" }],
]);

const emptyResponse = { data: {}, result: null };

function messengerOf({ params }: OpenCall) {
  const messenger = messengers.get(params.kind!);
  if (!messenger) throw notFound();
  return messenger;
}

function dropCode({ store, person }: Call, code: TokenType): void {
  for (const current of store.find(token, "userId = ? AND type = ?", person.id, code)) deleteToken(store, current);
}

/** Creates the code that the user sends to the messenger's bot. Only the latest one is valid. */
function createCode(call: Call) {
  const { code } = messengerOf(call);
  call.store.transaction(() => {
    dropCode(call, code);
    issueToken(call.store, code, null, {}, call.person.id);
  });
  // Other windows still display the previous code.
  broadcastUser(call, call.person.id);
  return emptyResponse;
}

function unlink(call: Call) {
  const { code, account } = messengerOf(call);
  call.store.transaction(() => {
    dropCode(call, code);
    call.store.update(user, call.person.id, { [account]: null });
  });
  broadcastUser(call, call.person.id);
  return emptyResponse;
}

/** Receives a connection from the messenger's bot. Simulated by tests. */
function link(call: OpenCall) {
  const { service, store, body } = call;
  if (!service.settings.test) throw new HttpError(404, "noAddress");
  const { code, account } = messengerOf(call);
  const userId = findToken(store, code, textOf(body.token), service.clock.now())?.userId;
  if (!userId) throw notFound();
  store.update(user, userId, { [account]: textOf(body.account) });
  broadcastUser(call, userId);
  return emptyResponse;
}

export const integrations: Feature = {
  routes: [
    userRoute("POST", "/profile/integrations/:kind", createCode),
    userRoute("PATCH", "/profile/integrations/:kind", createCode),
    userRoute("DELETE", "/profile/integrations/:kind", unlink),
    publicRoute("POST", "/profile/integrations/:kind/account", link),
  ],
};
