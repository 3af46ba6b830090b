import type { SessionInfo } from "#common/api.ts";
import { textOf } from "#common/values.ts";
import { publicRoute, userRoute, type OpenCall } from "../engine/call.ts";
import { day } from "../engine/clock.ts";
import { fold } from "../engine/data/fold.ts";
import type { Feature } from "../engine/feature.ts";
import { clientAddressOf } from "../engine/http/clientAddress.ts";
import { verifyPassword } from "../engine/passwords.ts";
import { forbidden, invalidFields, HttpError } from "../engine/httpError.ts";
import { personOf, type Tokens } from "../engine/sessions.ts";
import { readAddress, userByEmail } from "./users/public.ts";

const wrongCredentials = {
  en: "The e-mail address or the password is wrong",
  ua: "Неправильна адреса електронної пошти або пароль",
  ru: "Неверный адрес электронной почты или пароль",
};
const unavailable = {
  en: "This account is not available. Please ask your administrator.",
  ua: "Цей акаунт недоступний. Зверніться до адміністратора.",
  ru: "Этот аккаунт недоступен. Обратитесь к администратору.",
};

const passwordChanged = {
  en: "Your password has been changed. Please sign in with the new one.",
  ua: "Ваш пароль змінено. Увійдіть з новим.",
  ru: "Ваш пароль изменен. Войдите с новым.",
};
const sessionEnded = {
  en: "Your session has ended. Please sign in again.",
  ua: "Ваш сеанс завершився. Увійдіть знову.",
  ru: "Ваш сеанс завершился. Войдите снова.",
};

async function signIn(call: OpenCall) {
  const { rateLimiter, passwordLimiter } = call.service;
  const { email, password, rememberMe } = call.body;
  const address = readAddress(email);
  if (!address) throw invalidFields({ password: wrongCredentials });
  const found = userByEmail(call.store, address);
  const sender = clientAddressOf(call.request);
  // The limit includes the sender, so that attempts from elsewhere do not lock out the user.
  const attemptKey = `sign in ${call.tenant.id} ${fold(address)} ${sender}`;
  if (!(await rateLimiter.waitForSlot(attemptKey))) throw invalidFields({ password: wrongCredentials });
  const isRight = await passwordLimiter
    .check(sender, () => verifyPassword(call.store, found?.id, textOf(password)))
    .catch((error: unknown) => {
      // The password was not checked.
      rateLimiter.refund(attemptKey);
      throw error;
    });
  if (!found || !isRight) throw invalidFields({ password: wrongCredentials });
  rateLimiter.reset(attemptKey);
  if (found.status !== "active") throw forbidden(unavailable);
  return startSession(call, found.id, rememberMe === true);
}

export const startSession = (call: OpenCall, userId: string, remember: boolean) =>
  sessionInfo(call, userId, call.service.sessions.start(call.store, userId, remember));

function sessionInfo({ tenant, store, service }: OpenCall, userId: string, tokens: Tokens): { data: SessionInfo } {
  const person = personOf(store, userId);
  if (!person) throw new HttpError(401, "signIn");
  return {
    data: {
      ...tokens,
      id: userId,
      permissions: person.isOwner ? ["owner"] : [...person.permissions],
      modules: tenant.modules,
      host: service.webUrl(tenant),
      demoOnboardingCompleted: tenant.demoOnboardingCompleted,
      demoMode: tenant.demoMode,
      demoLoading: tenant.demoLoading,
      tenantCreatedAt: tenant.createdAt,
    },
  };
}

/** Signing in, refreshing sessions and restoring passwords. */
export const auth: Feature = {
  routes: [
    publicRoute("POST", "/auth", signIn),
    userRoute("GET", "/auth", (call) => {
      const view = call.query.text("view") ?? "";
      const isOwn = call.service.sessions.isViewOf(call.store, call.session, view);
      // The refresh token is unknown here; an empty one leaves the client's unchanged.
      return sessionInfo(call, call.person.id, { token: call.token, refresh: "", view: isOwn ? view : "" });
    }),
    publicRoute("GET", "/auth/refresh/:token", (call) => {
      const renewed = call.service.sessions.refresh(call.store, call.params.token!);
      if (renewed?.tokens) return sessionInfo(call, renewed.user, renewed.tokens);
      // The account may have been unblocked meanwhile.
      const isClosed = renewed?.ended === "account" && !personOf(call.store, renewed.user);
      throw new HttpError(401, isClosed ? unavailable : renewed?.ended === "password" ? passwordChanged : sessionEnded);
    }),
  ],
  jobs: {
    "sessions.clean": { every: day, run: ({ service, tenant }) => service.sessions.deleteExpired(tenant.store) },
  },
};
