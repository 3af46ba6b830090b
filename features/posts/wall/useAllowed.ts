import { isTrueString } from "#core/forms/values.ts";
import { useAppSelector } from "#core/state/hooks.ts";
import { readSettings } from "#features/settings/public.ts";
import { settingKeys } from "../settings/keys.ts";

type Given = { allowReactions?: boolean; allowComments?: boolean };

/** What can be added to a post: as its wall says, else as the company has settled it for the news wall. */
export function useAllowed({ allowReactions, allowComments }: Given) {
  return {
    reactions: useIsOn(settingKeys.allowReactions, allowReactions),
    comments: useIsOn(settingKeys.allowComments, allowComments),
  };
}

const useIsOn = (key: string, given?: boolean) => useAppSelector((state) => given ?? isTrueString(String(readSettings(state)[key] ?? "")));
