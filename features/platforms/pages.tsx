/*
 * Builds the platform pages with `dictionaryPages`, from the section in the store plus a list and
 * a form defined here. List rows get the site link at the start and the counts at the end; the
 * form adds a URL field, whose value passes through `toBody` before it is sent.
 */
import { useTranslation } from "react-i18next";
import type { Platform } from "#common/records/platform.ts";
import { ensureUrlScheme } from "#core/lib/text.ts";
import { CountMark } from "#kit/dictionary/CountMark.tsx";
import { DictionaryForm } from "#kit/dictionary/DictionaryForm.tsx";
import type { RecordFormProps } from "#kit/section/RecordFormPage.tsx";
import { DictionaryListPage } from "#kit/dictionary/DictionaryListPage.tsx";
import { dictionaryPages } from "#kit/dictionary/dictionaryPages.tsx";
import { InputTextField } from "#kit/form/InputTextField.tsx";
import { SiteLink } from "./SiteLink.tsx";
import { platforms } from "./store.ts";

const site = ({ url }: Platform) => <SiteLink url={url} />;

/**
 * Undefined counts become 0, so the text keeps both numbers around the slash.
 */
const counts = ({ candidatesCount = 0, vacanciesCount = 0 }: Platform) => (
  <CountMark text="platforms:pages.list.tooltip.candidatesVacancies">
    {candidatesCount} / {vacanciesCount}
  </CountMark>
);

/** People leave out what an address begins with. An emptied one is sent as such, to be removed. */
const toBody = (values: Record<string, unknown>) =>
  "url" in values ? { ...values, url: ensureUrlScheme(values.url as string | null) ?? "" } : values;

/**
 * `toBody` comes after the spread props, so it wins over one passed in. Values without a `url` key
 * go through it unchanged.
 */
function PlatformsForm(props: RecordFormProps<Platform>) {
  const { t } = useTranslation("platforms");
  return (
    <DictionaryForm {...props} toBody={toBody}>
      <InputTextField name="url" markDirty label={t("platforms:components.form.fieldLabel.url")} className="md:col-span-2" />
    </DictionaryForm>
  );
}

/**
 * Only the list and the form are given here; the exported `List` is whatever `dictionaryPages`
 * returns for it.
 */
export const { Root, List, Create, View, Edit } = dictionaryPages(platforms, {
  List: () => <DictionaryListPage of={platforms} rowStart={site} rowEnd={counts} />,
  Form: PlatformsForm,
});
