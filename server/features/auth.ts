import type { ApiEnvelope, SessionInfo } from "#common/api.ts";
import { textOf } from "#common/values.ts";
import { publicRoute, userRoute, type Call, type OpenCall } from "../engine/call.ts";
import { day } from "../engine/clock.ts";
import { fold } from "../engine/data/fold.ts";
import type { Feature } from "../engine/feature.ts";
import { clientAddressOf } from "../engine/http/clientAddress.ts";
import { verifyPassword } from "../engine/passwords.ts";
import { forbidden, invalidFields, HttpError } from "../engine/httpError.ts";
import { serviceInfo } from "../engine/serviceInfo.ts";
import { personOf, type Tokens } from "../engine/sessions.ts";
import { normalizeEmail, userByEmail } from "./users/public.ts";

const wrongCredentials = {
  en: "The e-mail address or the password is wrong",
  ua: "Неправильна адреса електронної пошти або пароль",
  ru: "Неверный адрес электронной почты или пароль",
};
const accountUnavailable = {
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

/** Key of the attempts to sign in. They are counted per network address, so that an attacker elsewhere cannot lock out the user. */
export const signInKey = ({ tenant, request }: OpenCall, email: string) =>
  `sign in ${tenant.id} ${fold(email)} ${clientAddressOf(request)}`;

async function signIn(call: OpenCall) {
  const { rateLimiter, passwordLimiter } = call.service;
  const { email, password, rememberMe } = call.body;
  const emailAddress = normalizeEmail(email);
  if (!emailAddress) throw invalidFields({ password: wrongCredentials });
  const found = userByEmail(call.store, emailAddress);
  const attemptKey = signInKey(call, emailAddress);
  if (!(await rateLimiter.waitForSlot(attemptKey))) throw invalidFields({ password: wrongCredentials });
  const isCorrect = await passwordLimiter
    .check(clientAddressOf(call.request), () => verifyPassword(call.store, found?.id, textOf(password)))
    .catch((error: unknown) => {
      // Too many attempts are waiting, so the password was not checked, and this attempt does not count.
      rateLimiter.refund(attemptKey);
      throw error;
    });
  if (!found || !isCorrect) throw invalidFields({ password: wrongCredentials });
  rateLimiter.reset(attemptKey);
  if (found.status !== "active") throw forbidden(accountUnavailable);
  return startSession(call, found.id, rememberMe === true);
}

export const startSession = (call: OpenCall, userId: string, remember: boolean) =>
  sessionInfo(call, userId, call.service.sessions.start(call.store, userId, remember));

function sessionInfo(
  { tenant, store, service }: OpenCall,
  userId: string,
  tokens: Tokens,
): Pick<ApiEnvelope, "meta"> & { data: SessionInfo } {
  const person = personOf(store, userId);
  if (!person) throw new HttpError(401, "signIn");
  return {
    data: {
      ...tokens,
      id: userId,
      permissions: [...person.permissions],
      modules: tenant.modules,
      host: service.webUrl(tenant),
      demoOnboardingCompleted: tenant.demoOnboardingCompleted,
      demoMode: tenant.demoMode,
      demoLoading: tenant.demoLoading,
      tenantCreatedAt: tenant.createdAt,
    },
    meta: { core: serviceInfo },
  };
}

/** Returns the session after a reload of the client. Its token for images (`view`) is only returned if it is still valid. */
function currentSession(call: Call) {
  const view = call.query.text("view") ?? "";
  const isOwnView = call.service.sessions.isViewOf(call.store, call.session, view);
  // The service only stores a hash of the refresh token. If it returns an empty one, the client keeps its own.
  return sessionInfo(call, call.person.id, { token: call.token, refresh: "", view: isOwnView ? view : "" });
}

function refreshSession(call: OpenCall) {
  const session = call.service.sessions.refresh(call.store, call.params.token!);
  if (session?.tokens) return sessionInfo(call, session.user, session.tokens);
  if (session?.ended === "password") throw new HttpError(401, passwordChanged);
  // An account that is active again is not called unavailable: its user only has to sign in.
  if (session?.ended === "account" && !personOf(call.store, session.user)) throw new HttpError(401, accountUnavailable);
  throw new HttpError(401, sessionEnded);
}

/** Signing in and refreshing sessions. */
export const auth: Feature = {
  routes: [
    publicRoute("POST", "/auth", signIn),
    userRoute("GET", "/auth", currentSession),
    publicRoute("GET", "/auth/refresh/:token", refreshSession),
  ],
  jobs: {
    "sessions.clean": { every: day, run: ({ service, tenant }) => service.sessions.deleteExpired(tenant.store) },
  },
};
