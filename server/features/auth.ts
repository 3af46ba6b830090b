import type { SessionInfo } from "#common/api.ts";
import { declareRecord, link, text } from "#common/record.ts";
import { user, type User } from "#common/records/user.ts";
import { open, signedIn, type OpenCall } from "../engine/call.ts";
import { fold } from "../engine/data/fold.ts";
import type { Store } from "../engine/data/store.ts";
import type { Feature } from "../engine/feature.ts";
import { hashPassword, isPassword } from "../engine/passwords.ts";
import { forbidden, invalid, Refusal } from "../engine/refusal.ts";
import { personOf, type Tokens } from "../engine/sessions.ts";

/** Apart from the people's records, so that no reply about them can hold it. */
const password = declareRecord("password", { userId: link("user", { required: true }), hash: text({ required: true }) });

const wrong = {
  en: "The e-mail address or the password is wrong",
  ua: "Неправильна адреса електронної пошти або пароль",
  ru: "Неверный адрес электронной почты или пароль",
};
const unavailable = {
  en: "This account is not available. Please ask your administrator",
  ua: "Цей обліковий запис недоступний. Зверніться до адміністратора",
  ru: "Эта учётная запись недоступна. Обратитесь к администратору",
};

export async function setPassword(store: Store, userId: string, plain: string): Promise<void> {
  const hash = await hashPassword(plain);
  const [known] = store.find(password, "userId = ?", userId);
  if (known) store.update(password, known.id, { hash });
  else store.insert(password, { userId, hash });
}

export const userByEmail = (store: Store, email: string): User | undefined => store.find(user, "email_key = ?", fold(email.trim()))[0];

/** Compared when nobody has the address, so that the time of the answer tells nothing. */
const nobody = hashPassword("");

async function signIn(call: OpenCall) {
  const { email, password: given, rememberMe } = call.body;
  const found = typeof email === "string" ? userByEmail(call.store, email) : undefined;
  const stored = found && call.store.find(password, "userId = ?", found.id)[0]?.hash;
  const isRight = await isPassword(String(given ?? ""), stored ?? (await nobody));
  if (!found || !stored || !isRight) throw invalid({ password: wrong });
  if (found.status !== "active") throw forbidden(unavailable);
  return sessionInfo(call, found.id, call.service.sessions.start(call.store, found.id, rememberMe === true));
}

function sessionInfo({ tenant, store, service }: OpenCall, userId: string, tokens: Tokens): { data: SessionInfo } {
  const person = personOf(store, userId);
  if (!person) throw new Refusal(401, "signIn");
  return {
    data: {
      ...tokens,
      id: userId,
      permissions: person.isOwner ? ["owner"] : [...person.permissions],
      modules: tenant.modules,
      host: service.webAddress(tenant),
      demoOnboardingCompleted: tenant.demoOnboardingCompleted,
      demoMode: tenant.demoMode,
      demoLoading: tenant.demoLoading,
      tenantCreatedAt: tenant.createdAt,
    },
  };
}

export const auth: Feature = {
  kinds: [{ record: password }],
  routes: [
    open("POST", "/auth", signIn),
    signedIn("GET", "/auth", (call) => {
      const { query, request, store, session, service, person } = call;
      const view = query.text("view") ?? "";
      const token = request.headers.authorization!.replace("Bearer ", "");
      return sessionInfo(call, person.id, { token, refresh: "", view: service.sessions.isViewOf(store, session, view) ? view : "" });
    }),
    open("GET", "/auth/refresh/:token", (call) => {
      const renewed = call.service.sessions.refresh(call.store, call.params.token!);
      if (!renewed) throw new Refusal(401, "signIn");
      return sessionInfo(call, renewed.user, renewed.tokens);
    }),
  ],
};
