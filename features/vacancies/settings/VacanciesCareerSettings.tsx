/*
 * Renders the settings pane for the career page: a switch for its activity, its URL with copy and
 * open controls, and an editor for the description. Two sources of state meet here. The fields
 * belong to the form built by useSettingsForm, while the icon, the status text, the switch's label
 * and the open link follow the saved settings. Editing the form alone therefore does not alter
 * those parts.
 */
import { GlobeRegular } from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import * as v from "valibot";
import { isTrueString } from "#core/forms/values.ts";
import { useCan } from "#core/session/useAuth.ts";
import { SettingsPane, useSettingsForm } from "#features/settings/panes.ts";
import { useSettings } from "#features/settings/public.ts";
import { ActionIcon } from "#kit/feedback/ActionIcon.tsx";
import { CopyLinkButton } from "#kit/feedback/CopyLinkButton.tsx";
import { SiteLink } from "#kit/feedback/SiteLink.tsx";
import { useSnackbarInitiator } from "#kit/feedback/SnackbarHost.tsx";
import { SwitchField } from "#kit/form/SwitchField.tsx";
import { DescriptionTooltip } from "#kit/list/DescriptionTooltip.tsx";
import { TextEditor } from "#kit/markdown/TextEditor.tsx";
import { useCareerUrl } from "../career/careerUrl.ts";
import { vacancyStatusIcons } from "../icons.tsx";

const texts = "vacancies:components.careerSettings";
/**
 * Trimming turns a description of nothing but spaces into an empty string, which passes, since no
 * minimum length is set.
 */
const schema = v.object({ pageIsActive: v.boolean(), careerDescription: v.pipe(v.string(), v.trim()) });
/**
 * Maps form fields to the names under which the settings are stored. `keys`, `empty` and `schema`
 * share these property names, and the fields in the markup use them as `name` and `fieldName`, so
 * a rename has to reach all of them.
 */
const keys = { pageIsActive: "vacancies.career.general.pageIsActive", careerDescription: "vacancies.career.general.careerDescription" };
const empty = { pageIsActive: false, careerDescription: "" };

/** Edits whether the career page is active and the description above its vacancies, and shows its URL. */
export function VacanciesCareerSettings() {
  const { t } = useTranslation(["vacancies", "core"]);
  // The pane receives this flag, and the switch is also disabled by it directly.
  const canWrite = useCan()("settings.modules.write");
  const form = useSettingsForm({ keys, empty, schema });
  // the saved state, not the one in the form
  const isActive = isTrueString(String(useSettings().data?.[keys.pageIsActive]));
  const link = useCareerUrl();
  const { show } = useSnackbarInitiator();
  // Names the action on offer, so it is the opposite of the saved state: an active page gives
  // "Deactivate" beside the text "Career page activated".
  const switchLabel = t(`${texts}.iconTooltip.${isActive ? "deactivate" : "activate"}`);
  return (
    <SettingsPane form={form} canWrite={canWrite}>
      <div>
        <div className="flex min-h-10 items-center gap-3">
          <ActionIcon {...vacancyStatusIcons[isActive ? "open" : "close"]} />
          <span className="min-w-0 flex-1 font-semibold text-ink">{t(`${texts}.iconTooltip.${isActive ? "active" : "notActive"}`)}</span>
          <DescriptionTooltip title={switchLabel}>
            <span className="flex">
              <SwitchField name="pageIsActive" aria-label={switchLabel} disabled={!canWrite} markDirty className="m-0" />
            </span>
          </DescriptionTooltip>
        </div>
        <div className="flex min-h-10 items-center gap-3">
          <GlobeRegular fontSize={16} className="flex-none text-muted" />
          <span className="min-w-0 flex-1 wrap-anywhere">{link}</span>
          {isActive && <SiteLink url={link} title={t(`${texts}.iconTooltip.publicUrl`)} />}
          <CopyLinkButton
            link={link}
            tooltip={t(`${texts}.iconTooltip.copyPublicUrl`)}
            onCopy={() => show({ title: t("core:components.mainInfoBox.copied") }, "info")}
          />
        </div>
      </div>
      <TextEditor fieldName="careerDescription" title={t(`${texts}.fieldLabel.careerDescription`)} markDirty />
    </SettingsPane>
  );
}
