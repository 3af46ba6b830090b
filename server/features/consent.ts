// Users connect external accounts, such as calendars, on the provider's page. Without a configured provider, the service
// shows pages of its own that simulate it.
import { languageCodes, type LanguageCode } from "#common/api.ts";
import { token } from "#common/records/token.ts";
import { textOf } from "#common/values.ts";
import { publicRoute, userRoute, type Call, type OpenCall, type Route } from "../engine/call.ts";
import { hour, second } from "../engine/clock.ts";
import type { Feature } from "../engine/feature.ts";
import { translate, type Message } from "../engine/messages/index.ts";
import { notFound, HttpError } from "../engine/httpError.ts";
import { findPeople } from "../engine/sessions.ts";
import { deleteToken, findToken, issueToken } from "../engine/tokens.ts";

/** Types of accounts, with the client page to return to. */
const returnPaths = { calendar: "/settings/events-accounts", mail: "/settings/messages-accounts" } as const;
export type ConnectedAccount = keyof typeof returnPaths;

const expired = {
  en: "This way back no longer counts. Please connect the account once more.",
  ua: "Це повернення вже не діє. Підключіть акаунт ще раз.",
  ru: "Это возвращение уже не действует. Подключите аккаунт еще раз.",
};

const providerUrl = ({ service, clientUrl }: OpenCall) => service.settings.accountProvider || `${clientUrl}/api/accounts`;

const returnPathOf = (account: string) => `/api/accounts/return/${account}`;
const cookieOf = (consent: string) => `consent=${consent}`;

/**
 * Returns the URL of the provider's consent page, which sends the user back with a token. Only this user can use the token, once. A cookie
 * identifies their browser, so that nobody else can be tricked into connecting an account.
 */
export function startConsent(call: Call, account: ConnectedAccount): string {
  const { store, tenant, person, now, clientUrl, response } = call;
  for (const old of store.find(token, "type = 'accountConsent' AND userId = ? AND expiry < ?", person.id, now.toISOString()))
    deleteToken(store, old);
  const consent = issueToken(store, "accountConsent", new Date(now.getTime() + hour).toISOString(), { account }, person.id);
  const options = ["Path=/api/accounts", `Max-Age=${hour / second}`, "HttpOnly", "SameSite=Lax"];
  if (clientUrl.startsWith("https:")) options.push("Secure");
  response.setHeader("Set-Cookie", [cookieOf(consent), ...options].join("; "));
  const back = `${clientUrl}${returnPathOf(account)}?${new URLSearchParams({ client: tenant.name })}`;
  return `${providerUrl(call)}/connect/${account}?${new URLSearchParams({ client: tenant.name, consent, back })}`;
}

/** Connects the account for the user who requested the consent, if they return in the same browser. Returns whether it is finished. */
function finishInSameBrowser(call: OpenCall, connect: (call: Call) => unknown): boolean {
  const { store, now, query, request } = call;
  const [consent, email] = [query.text("consent") ?? "", query.text("email")];
  const found = findToken(store, "accountConsent", consent, now);
  const isSameBrowser = (request.headers.cookie ?? "").split("; ").includes(cookieOf(consent));
  const [person] = found && isSameBrowser ? findPeople(store, JSON.stringify([found.userId])) : [];
  if (!person) return false;
  try {
    if (email) store.transaction(() => connect({ ...call, person, token: "", session: "", body: { consent, email } }));
    else deleteToken(store, found!);
    return true;
  } catch (error) {
    if (error instanceof HttpError) return false;
    throw error;
  }
}

/**
 * Route to which the provider sends users back. If the account cannot be connected here, the client's page does it with the user's session,
 * and shows errors.
 */
export const consentReturnRoute = (account: ConnectedAccount, connect: (call: Call) => unknown): Route =>
  publicRoute("GET", returnPathOf(account).slice("/api".length), (call) => {
    const { clientUrl, query, response } = call;
    const values = { consent: query.text("consent") ?? "", email: query.text("email") ?? "" };
    const search = finishInSameBrowser(call, connect) ? "" : `?${new URLSearchParams(values)}`;
    response.writeHead(303, { Location: clientUrl + returnPaths[account] + search }).end();
    return undefined;
  });

function findConsent({ store, person, now }: Call, text: string) {
  const found = findToken(store, "accountConsent", text, now);
  return found?.userId === person.id ? found : undefined;
}

/** Verifies the returned token, and returns the account's email address. */
export function finishConsent(call: Call, account: ConnectedAccount): string {
  const { store, body } = call;
  const found = findConsent(call, textOf(body.consent));
  if (found?.payload.account !== account) throw new HttpError(403, expired);
  deleteToken(store, found);
  return textOf(body.email).trim();
}

/** Invalidates the token after a denial, because it remains in the browser's history as part of the URL. */
function withdrawConsent(call: Call) {
  const found = findConsent(call, call.params.consent!);
  if (found) deleteToken(call.store, found);
  return { data: {} };
}

/** Returns a new video meeting URL. */
export const newMeetingLink = (call: Call): string => `${providerUrl(call)}/meet/${crypto.randomUUID()}`;

const translations = {
  connect: { en: "Connect an account", ua: "Підключення акаунта", ru: "Подключение аккаунта" },
  about: {
    en: "This page stands in for the provider of the account, since none is set up.",
    ua: "Ця сторінка замінює постачальника акаунта, бо його не налаштовано.",
    ru: "Эта страница заменяет поставщика аккаунта, так как он не настроен.",
  },
  email: { en: "E-mail address", ua: "Електронна пошта", ru: "Электронная почта" },
  deny: { en: "Deny", ua: "Відхилити", ru: "Отклонить" },
  allow: { en: "Allow", ua: "Дозволити", ru: "Разрешить" },
  meet: { en: "No video service is connected", ua: "Відеосервіс не підключено", ru: "Видеосервис не подключен" },
  noRoom: {
    en: "Whoever looks after Vorkan can set one up.",
    ua: "Його може налаштувати той, хто обслуговує Vorkan.",
    ru: "Его может настроить тот, кто обслуживает Vorkan.",
  },
  back: { en: "Back", ua: "Назад", ru: "Назад" },
} satisfies Record<string, Message>;

/** Returns the browser's preferred language, because there is no session. The header looks like "uk-UA,uk;q=0.9,en;q=0.8". */
function languageOf({ request }: OpenCall): LanguageCode {
  const [first = ""] = (request.headers["accept-language"] ?? "").toLowerCase().split(/[-,;]/);
  const code = first === "uk" ? "ua" : first;
  return languageCodes.find((supported) => supported === code) ?? "en";
}

const escapes: Record<string, string> = { "&": "&amp;", "<": "&lt;", ">": "&gt;", '"': "&quot;" };
const escapeHtml = (text: string) => text.replace(/[&<>"]/g, (sign) => escapes[sign]!);

const style = `:root{color-scheme:light dark;font:500 14px/1.5 system-ui,sans-serif}body{display:grid;place-items:center;min-height:90vh;margin:16px}
main{max-width:360px}h1{font-size:20px}label,input,button{display:block;width:100%;box-sizing:border-box;font:inherit}
input,button{margin:4px 0 16px;padding:8px 10px}`;

function sendPage(
  call: OpenCall,
  title: keyof typeof translations,
  renderBody: (getText: (name: keyof typeof translations) => string) => string,
): undefined {
  const language = languageOf(call);
  const getText = (name: keyof typeof translations) => escapeHtml(translate(language, translations[name]));
  const { response } = call;
  response.setHeader(
    "Content-Security-Policy",
    `default-src 'none'; style-src 'unsafe-inline'; form-action 'self'; frame-ancestors 'none'`,
  );
  response.writeHead(200, { "Content-Type": "text/html; charset=utf-8" });
  response.end(`<!doctype html><html lang="${language === "ua" ? "uk" : language}"><meta charset="utf-8">
<meta name="viewport" content="width=device-width"><title>${getText(title)}</title><style>${style}</style>
<main><h1>${getText(title)}</h1>${renderBody(getText)}</main></html>`);
  return undefined;
}

function showConnectPage(call: OpenCall) {
  const { account = "" } = call.params;
  if (!Object.hasOwn(returnPaths, account)) throw notFound();
  const returnPath = returnPathOf(account);
  const [client, consent] = [call.tenant.name, call.query.text("consent") ?? ""].map(escapeHtml);
  return sendPage(
    call,
    "connect",
    (getText) => `<p>${getText("about")}</p><form action="${returnPath}">
<input type="hidden" name="client" value="${client}"><input type="hidden" name="consent" value="${consent}">
<label>${getText("email")}<input type="email" name="email" required maxlength="190" autofocus></label>
<button>${getText("allow")}</button></form><p><a href="${returnPath}?client=${client}&amp;consent=${consent}">${getText("deny")}</a></p>`,
  );
}

const showMeetingPage = (call: OpenCall) =>
  sendPage(call, "meet", (getText) => `<p>${getText("noRoom")}</p><p><a href="/calendar">${getText("back")}</a></p>`);

export const consent: Feature = {
  routes: [
    publicRoute("GET", "/accounts/connect/:account", showConnectPage),
    publicRoute("GET", "/accounts/meet/:room", showMeetingPage),
    userRoute("DELETE", "/accounts/consents/:consent", withdrawConsent),
  ],
};
