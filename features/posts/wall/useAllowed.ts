import { isTrueString } from "#core/forms/values.ts";
import { useAppSelector } from "#core/state/hooks.ts";
import { readSettings } from "#features/settings/public.ts";
import { settingKeys } from "../settings/keys.ts";

type Given = { allowReactions?: boolean; allowComments?: boolean };

/** Returns what can be added to a post, according to its wall or the company's settings. */
export function useAllowed({ allowReactions, allowComments }: Given) {
  return {
    reactions: useIsOn(settingKeys.allowReactions, allowReactions),
    comments: useIsOn(settingKeys.allowComments, allowComments),
  };
}

const useIsOn = (key: string, given?: boolean) => useAppSelector((state) => given ?? isTrueString(String(readSettings(state)[key] ?? "")));
