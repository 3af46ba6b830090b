// Settings of the build. Empty values count as unset.
const env = import.meta.env;

export const buildSettings = {
  /** URL of the service including "/api". The default is the page's own host. */
  api: env.VITE_API as string | undefined,
  /** Name of the company, for a build that serves only one. */
  client: env.VITE_CLIENT as string | undefined,
  /** Domain after a company's name. */
  domainSuffix: (env.VITE_DOMAIN_SUFFIX as string | undefined) || ".vorkan.test",
  signUpPage: (env.VITE_SIGN_UP_PAGE as string | undefined) || "https://vorkan.test/sign-up",
  website: (env.VITE_WEBSITE as string | undefined) || "https://vorkan.test",
  pageTitle: (env.VITE_PAGE_TITLE as string | undefined) || "Vorkan",
  /** Number of days for which a new company is offered demo data. */
  demoDays: Number(env.VITE_DEMO_DAYS || 15),
  /** Hosts of embedded players and posts that replace the default ones, as JSON: `{ "youtube": "https://…" }`. */
  mediaHosts: env.VITE_MEDIA_HOSTS as string | undefined,
  assistant: env.VITE_ASSISTANT === "true",
  supportTelegram: env.VITE_SUPPORT_TELEGRAM as string | undefined,
  /** URLs of the bots that link messenger accounts. */
  telegramBot: env.VITE_TELEGRAM_BOT as string | undefined,
  slackBot: env.VITE_SLACK_BOT as string | undefined,
  supportSlack: env.VITE_SUPPORT_SLACK as string | undefined,
};
