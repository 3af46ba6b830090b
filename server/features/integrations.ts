import { token, type TokenType } from "#common/records/token.ts";
import { user, type User } from "#common/records/user.ts";
import { textOf } from "#common/values.ts";
import { publicRoute, userRoute, type Call, type OpenCall } from "../engine/call.ts";
import type { Feature } from "../engine/feature.ts";
import { notFound, HttpError } from "../engine/httpError.ts";
import { findToken, issueToken, deleteToken } from "../engine/tokens.ts";
import { broadcastUser } from "./users/public.ts";

/** Messengers that users can connect, with the type of the code's token, and the property for the user's account. */
const messengers = new Map<string, { tokenType: TokenType; accountProperty: keyof User }>([
  ["slack", { tokenType: "slackUserVerification", accountProperty: "slackUserId" }],
  ["telegram", { tokenType: "telegramUserVerification", accountProperty: "telegramId" }],
]);

const emptyResponse = { data: {}, result: null };

function messengerOf({ params }: OpenCall) {
  const messenger = messengers.get(params.kind!);
  if (!messenger) throw notFound();
  return messenger;
}

function deleteCodes({ store, person }: Call, tokenType: TokenType): void {
  for (const current of store.find(token, "userId = ? AND type = ?", person.id, tokenType)) deleteToken(store, current);
}

/** Creates the code that the user sends to the messenger's bot. Only the latest one is valid. */
function createCode(call: Call) {
  const { tokenType } = messengerOf(call);
  const [expiry, payload] = [null, {}];
  call.store.transaction(() => {
    deleteCodes(call, tokenType);
    issueToken(call.store, tokenType, expiry, payload, call.person.id);
  });
  // Updates other windows, which still display the previous code.
  broadcastUser(call, call.person.id);
  return emptyResponse;
}

function disconnect(call: Call) {
  const { tokenType, accountProperty } = messengerOf(call);
  call.store.transaction(() => {
    deleteCodes(call, tokenType);
    call.store.update(user, call.person.id, { [accountProperty]: null });
  });
  broadcastUser(call, call.person.id);
  return emptyResponse;
}

/** Connects the account from which a user has sent the code to the messenger's bot. Exists only in tests, which simulate the bot. */
function connect(call: OpenCall) {
  const { service, store, body } = call;
  if (!service.settings.test) throw new HttpError(404, "noAddress");
  const { tokenType, accountProperty } = messengerOf(call);
  const userId = findToken(store, tokenType, textOf(body.token), service.clock.now())?.userId;
  if (!userId) throw notFound();
  store.update(user, userId, { [accountProperty]: textOf(body.account) });
  broadcastUser(call, userId);
  return emptyResponse;
}

export const integrations: Feature = {
  routes: [
    userRoute("POST", "/profile/integrations/:kind", createCode),
    userRoute("PATCH", "/profile/integrations/:kind", createCode),
    userRoute("DELETE", "/profile/integrations/:kind", disconnect),
    publicRoute("POST", "/profile/integrations/:kind/account", connect),
  ],
};
