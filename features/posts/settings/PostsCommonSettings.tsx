/*
 * Renders a settings pane with one switch for comments and one for reactions. The `names` array
 * drives the switches, their labels and the search keywords, so a further option needs an entry
 * there as well as in `schema` and `empty`.
 */
import { useTranslation } from "react-i18next";
import * as v from "valibot";
import { matchesSearch } from "#core/lib/search.ts";
import { useCan } from "#core/session/useAuth.ts";
import { SettingsPane, useSettingsForm } from "#features/settings/panes.ts";
import { HighlightFrame } from "#kit/feedback/HighlightFrame.tsx";
import { SwitchField } from "#kit/form/SwitchField.tsx";
import { settingKeys } from "./keys.ts";

const schema = v.object({ allowComments: v.boolean(), allowReactions: v.boolean() });
const empty = { allowComments: false, allowReactions: false };
const labels = "posts:components.postsSettings.form.fieldLabel";
const names = ["allowComments", "allowReactions"] as const;

/** Edits what can be added to posts on the news wall. */
export function PostsCommonSettings({ search = "" }: { search?: string }) {
  const { t } = useTranslation("posts");
  // Users without this permission still see the current values, but the switches are disabled.
  const canWrite = useCan()("settings.modules.write");
  const form = useSettingsForm({ keys: settingKeys, empty, schema });
  // These are translation keys, not texts, which is why `matchesSearch` is given `t` as well.
  const keywords = names.map((name) => `${labels}.${name}`);
  return (
    <SettingsPane form={form} canWrite={canWrite}>
      <HighlightFrame show={matchesSearch(search, keywords, t)}>
        {names.map((name) => (
          <SwitchField key={name} name={name} label={t(`${labels}.${name}`)} disabled={!canWrite} markDirty />
        ))}
      </HighlightFrame>
    </SettingsPane>
  );
}
