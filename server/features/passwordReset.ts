import { once } from "node:events";
import { user } from "#common/records/user.ts";
import { publicRoute, type OpenCall } from "../engine/call.ts";
import { fold } from "../engine/data/fold.ts";
import type { Feature } from "../engine/feature.ts";
import { translate } from "../engine/messages/index.ts";
import { hashPassword, readPassword } from "../engine/passwords.ts";
import { HttpError } from "../engine/httpError.ts";
import { personOf } from "../engine/sessions.ts";
import { findToken } from "../engine/tokens.ts";
import { signInKey } from "./auth/public.ts";
import { countRestoreLinks, normalizeEmail, replacePassword, createRestoreLink, userByEmail } from "./users/public.ts";

const subject = { en: "Your new password", ua: "Ваш новий пароль", ru: "Ваш новый пароль" };
const emailText = {
  en: "Hello {name},\n\nopen this link to set a new password:\n{link}\n\nIt works once and for an hour. If you did not ask for it, you need not do anything.",
  ua: "Вітаємо, {name}!\n\nЩоб задати новий пароль, відкрийте це посилання:\n{link}\n\nВоно спрацює один раз протягом години. Якщо ви цього не просили, нічого робити не потрібно.",
  ru: "Здравствуйте, {name}!\n\nЧтобы задать новый пароль, откройте эту ссылку:\n{link}\n\nОна сработает один раз в течение часа. Если вы этого не просили, ничего делать не нужно.",
};
const invalidLink = {
  en: "This link is not valid any more. Please ask for a new one.",
  ua: "Це посилання вже недійсне. Попросіть нове.",
  ru: "Эта ссылка уже недействительна. Попросите новую.",
};

const success = { success: true };

/** Returns the token of a link, or throws if it is not valid. */
function requireToken({ store, service, query }: OpenCall) {
  const found = findToken(store, "restore", query.text("restore") ?? "", service.clock.now());
  // the person may have been blocked or dismissed since
  if (!found || !personOf(store, String(found.payload.userId))) throw new HttpError(400, invalidLink);
  return found;
}

/** Maximum number of valid links per person. Anybody can request links, so further requests are ignored. */
const maxLinks = 5;

function sendLink({ service, tenant, store, language }: OpenCall, email: string): void {
  const found = userByEmail(store, email);
  if (found?.status !== "active" || countRestoreLinks(store, found.id) >= maxLinks) return;
  const link = createRestoreLink({ service, tenant }, found.id);
  service.outbox.send(tenant, {
    kind: "letter",
    to: found.email,
    subject: translate(language, subject),
    text: translate(language, emailText, { name: found.firstName, link }),
  });
}

/** Lets users set a new password after they forgot theirs. */
export const passwordReset: Feature = {
  routes: [
    // The response is the same for unknown addresses, so that it does not reveal who works here.
    publicRoute("POST", "/auth/restore", async (call) => {
      const { service, tenant, response } = call;
      const email = normalizeEmail(call.body.email);
      if (email && (await service.rateLimiter.waitForSlot(`restore ${tenant.id} ${fold(email)}`)))
        // sends the email after the response, which would otherwise take longer for known addresses
        void once(response, "close")
          .then(() => sendLink(call, email))
          .catch(service.report);
      return success;
    }),
    publicRoute("GET", "/auth/reset", (call) => {
      requireToken(call);
      return success;
    }),
    publicRoute("POST", "/auth/reset", async (call) => {
      requireToken(call);
      const hash = await hashPassword(readPassword(call.body.password));
      // the link may have been used during the hashing
      const userId = String(requireToken(call).payload.userId);
      call.store.transaction(() => {
        replacePassword(call, userId, hash);
        call.store.update(user, userId, { isTmpPassword: false });
      });
      // Many wrong passwords before would delay signing in with the new one.
      call.service.rateLimiter.reset(signInKey(call, call.store.get(user, userId)!.email));
      return success;
    }),
  ],
};
