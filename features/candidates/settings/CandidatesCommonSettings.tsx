/*
 * Shows the setting for how candidates' names are formatted. The form ties one field, formatName,
 * to its stored key, its allowed values and its starting value, and is handed to the pane that
 * surrounds the field. One permission check drives both the pane and the select field, so they
 * agree on whether the user may edit. The search text plays no part in the form: it only decides
 * whether the field is highlighted.
 */
import { useTranslation } from "react-i18next";
import * as v from "valibot";
import { matchesSearch } from "#core/lib/search.ts";
import { useCan } from "#core/session/useAuth.ts";
import { SettingsPane, useSettingsForm } from "#features/settings/panes.ts";
import { NameFormat } from "#features/settings/public.ts";
import { HighlightFrame } from "#kit/feedback/HighlightFrame.tsx";
import { NameFormatSelectField } from "#kit/form/NameFormatSelectField.tsx";
import { keywords } from "./keywords.ts";

/**
 * The allowed values are read from NameFormat itself, so a format added there is accepted here
 * without a change, and a value outside it fails validation.
 */
const schema = v.object({ formatName: v.picklist(Object.values(NameFormat)) });
/**
 * The property name formatName must be the same in schema, keys and empty, because useSettingsForm
 * receives all three and the name is what links them.
 */
const keys = { formatName: "candidates.formatName" };
/**
 * The cast types the field as the whole NameFormat rather than leaving it tied to this one member,
 * so that the other formats fit the form's type as well.
 */
const empty = { formatName: NameFormat.firstMiddleLast as NameFormat };

/** Edits how candidates' names are formatted. */
export function CandidatesCommonSettings({ search = "" }: { search?: string }) {
  // The translator is passed to matchesSearch because the keywords are translation keys, not
  // words: a search has to be compared with the texts shown in the user's language.
  const { t } = useTranslation("core");
  // useCan is a hook that returns the checking function, which is called at once. The hook itself
  // has to run on every render, so it must stay above any early return added later.
  const canWrite = useCan()("settings.modules.write");
  const form = useSettingsForm({ keys, empty, schema });
  return (
    <SettingsPane form={form} canWrite={canWrite}>
      <HighlightFrame show={matchesSearch(search, keywords.formatName, t)}>
        <NameFormatSelectField format={NameFormat} disabled={!canWrite} />
      </HighlightFrame>
    </SettingsPane>
  );
}
