/*
 * Shows the part of the settings that concerns users and edits it through one shared form. The
 * form is described by three objects with the same three fields: validation, setting keys and
 * initial values. A new setting has to be added to all of them and to the rendered fields.
 */
import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import * as v from "valibot";
import { matchesSearch } from "#core/lib/search.ts";
import { useCan } from "#core/session/useAuth.ts";
import { RolesSingleSelectField } from "#features/roles/public.ts";
import { SettingsPane, useSettingsForm } from "#features/settings/panes.ts";
import { NameFormat } from "#features/settings/public.ts";
import { HighlightFrame } from "#kit/feedback/HighlightFrame.tsx";
import { NameFormatSelectField } from "#kit/form/NameFormatSelectField.tsx";
import { SwitchField } from "#kit/form/SwitchField.tsx";
import { keywords } from "./keywords.ts";

const schema = v.object({
  formatName: v.picklist(Object.values(NameFormat)),
  defaultRoleId: v.pipe(v.string(), v.trim()),
  tagsEnabled: v.boolean(),
});
/**
 * Translates the form's field names into the names of the settings.
 */
const keys = { formatName: "users.formatName", defaultRoleId: "users.defaultRoleId", tagsEnabled: "users.tagsEnabled" };
/**
 * The cast widens the type from this one format to all of them, so other choices fit too.
 */
const empty = { formatName: NameFormat.firstMiddleLast as NameFormat, defaultRoleId: "", tagsEnabled: false };

/** Edits the format of names, the default role and the use of tags. */
export function UsersCommonSettings({ search = "" }: { search?: string }) {
  const { t } = useTranslation("users");
  const can = useCan();
  const canWrite = can("settings.modules.write");
  const form = useSettingsForm({ keys, empty, schema });
  // Highlights a field when the search text matches its keywords in the current language.
  const withHighlight = (translationKeys: string[], children: ReactNode) => (
    <HighlightFrame show={matchesSearch(search, translationKeys, t)}>{children}</HighlightFrame>
  );
  // Reading rights decide whether the role and tag fields appear; without the right to write,
  // fields stay visible but disabled. The first keyword of those two also serves as the label.
  return (
    <SettingsPane form={form} canWrite={canWrite}>
      {withHighlight(keywords.formatName, <NameFormatSelectField format={NameFormat} disabled={!canWrite} />)}
      {can("roles.module.read") &&
        withHighlight(
          keywords.defaultRole,
          <RolesSingleSelectField name="defaultRoleId" label={t(keywords.defaultRole[0]!)} disabled={!canWrite} markDirty allowClear />,
        )}
      {can("users.information.general.other.read") &&
        withHighlight(keywords.tagsEnabled, <SwitchField name="tagsEnabled" label={t(keywords.tagsEnabled[0]!)} disabled={!canWrite} />)}
    </SettingsPane>
  );
}
