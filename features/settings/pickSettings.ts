export type Setting = { key: string; value: string | boolean | null | undefined };

const capitalised = (word: string) => word.charAt(0).toUpperCase() + word.slice(1);

/**
 * Returns the settings of one feature under short names. With the prefix "users.", the value of "users.discord.webhook.url" becomes
 * `discordWebhookUrl`.
 * @public
 */
export function pickSettingsByPrefix(settings: Record<string, Setting> = {}, prefix: string): Record<string, Setting["value"]> {
  const own = Object.values(settings).filter(({ key }) => key.startsWith(prefix));
  const nameOf = (key: string) => {
    const [first = "", ...others] = key.split(".").slice(1);
    return first + others.map(capitalised).join("");
  };
  return Object.fromEntries(own.map(({ key, value }) => [nameOf(key), value]));
}
