import { isTrueString } from "#core/forms/values.ts";
import { useAppSelector } from "#core/state/hooks.ts";
import { readSettings } from "#features/settings/public.ts";
import { settingKeys } from "../settings/keys.ts";

type WallSettings = { allowReactions?: boolean; allowComments?: boolean };

/** Returns what can be added to a post, according to its wall or the company's settings. */
export function useWallSettings({ allowReactions, allowComments }: WallSettings) {
  return {
    reactions: useSetting(settingKeys.allowReactions, allowReactions),
    comments: useSetting(settingKeys.allowComments, allowComments),
  };
}

const useSetting = (key: string, override?: boolean) =>
  useAppSelector((state) => override ?? isTrueString(String(readSettings(state)[key] ?? "")));
