// What is fixed when the client is built. An empty setting counts as none.
const env = import.meta.env;

export const buildSettings = {
  /** Address of the service with its "/api"; without one the page's own host serves it. */
  api: env.VITE_API as string | undefined,
  client: env.VITE_CLIENT as string | undefined,
  /** What stands behind a company's name in its web address. */
  domainSuffix: (env.VITE_DOMAIN_SUFFIX as string | undefined) || ".vorkan.test",
  signUpPage: (env.VITE_SIGN_UP_PAGE as string | undefined) || "https://vorkan.test/sign-up",
  website: (env.VITE_WEBSITE as string | undefined) || "https://vorkan.test",
  pageTitle: (env.VITE_PAGE_TITLE as string | undefined) || "Vorkan",
  demoDays: Number(env.VITE_DEMO_DAYS || 15),
  /** Other hosts of players and posts than the usual ones, as the JSON text of `{ "youtube": "https://…" }`. */
  mediaHosts: env.VITE_MEDIA_HOSTS as string | undefined,
  assistant: env.VITE_ASSISTANT === "true",
  supportTelegram: env.VITE_SUPPORT_TELEGRAM as string | undefined,
  /** Addresses of the bots to which people send the code that links their account. */
  telegramBot: env.VITE_TELEGRAM_BOT as string | undefined,
  slackBot: env.VITE_SLACK_BOT as string | undefined,
  supportSlack: env.VITE_SUPPORT_SLACK as string | undefined,
};
