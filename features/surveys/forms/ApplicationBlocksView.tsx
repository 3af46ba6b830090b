/*
 * Renders an application form that cannot be filled in. Each visible block becomes an open card,
 * whose visible fields are arranged by `applicationRows` and shown as read-only inputs. The label
 * of a field depends on the type of its block: languages and skills are looked up in records, the
 * other types use translations. The buttons are disabled and only show where applicants can add
 * entries or files.
 */
import { ArrowUploadRegular } from "@fluentui/react-icons";
import Alert from "@mui/material/Alert";
import { useTranslation } from "react-i18next";
import type { SurveyApplicationBlockType } from "#common/records/survey.ts";
import { useLanguagesList } from "#features/languages/public.ts";
import { useSelectedSkills } from "#features/skills/public.ts";
import { CardFrame } from "#kit/card/CardFrame.tsx";
import { AddButton } from "#kit/editors/AddButton.tsx";
import { TextInput } from "#kit/form/TextInput.tsx";
import { currencySymbol } from "#kit/select/currencies.ts";
import type { SurveyEntry } from "../store.ts";
import { applicationRows } from "./applicationRows.ts";

type Block = NonNullable<SurveyEntry["applicationBlocks"]>[number];
type Field = NonNullable<Block["applicationBlockFields"]>[number];

const texts = "surveys:components.form.field.application";

/** Returns a function that names the fields of a block. Languages, skills and contacts are looked up by id or type. */
function useFieldNames(type: SurveyApplicationBlockType, fields: Field[]) {
  const { t } = useTranslation(["surveys", "core"]);
  const { get: getLanguages } = useLanguagesList();
  // Hooks cannot be called conditionally, so this one runs for every type of block and gets an
  // empty list unless the block is about skills. The name `other` is not an id and is left out, as
  // are missing names: `["a", "other", null]` becomes `["a"]`.
  const { records: skills } = useSelectedSkills(
    type === "skills" ? fields.flatMap(({ name }) => (name && name !== "other" ? name : [])) : [],
    { autoload: true },
  );
  const other = t(`${texts}.label.other`);
  // Types without an entry use the translated labels of this form. A language or skill that is not
  // found, for instance because its record is not loaded yet, is labelled as `other`.
  const nameLookups: Partial<Record<SurveyApplicationBlockType, (name: string) => string>> = {
    languages: (id) => getLanguages([id])[0]?.name ?? other,
    skills: (id) => skills.find((skill) => skill.id === id)?.name ?? other,
    additional_contacts: (kind) => t(`core:components.additionalContactSelectField.contactType.${kind}`),
    portfolio: (kind) => t(`core:components.platformSelectField.platformType.${kind}`),
  };
  return ({ name }: Field) => {
    if (!name) return other;
    const lookUpName = nameLookups[type];
    return lookUpName ? lookUpName(name) : t(`${texts}.label.${name}`);
  };
}

/** Translation keys of the add buttons by type of block. The buttons are always disabled here. */
const addButtonKeys: Partial<Record<SurveyApplicationBlockType, string>> = {
  additional_contacts: "contacts",
  portfolio: "portfolios",
  education: "educations",
};

function Fields({ type, applicationBlockFields, allowCustomOption }: Block) {
  const { t } = useTranslation(["surveys", "files"]);
  // Hidden fields are removed before anything else, so that no skills are looked up for them and
  // `first` is a field that is really shown.
  const fields = (applicationBlockFields ?? []).filter(({ visible }) => visible);
  const nameOf = useFieldNames(type, fields);
  const [first] = fields;
  const isSalary = type === "salary_expectations";
  // Falsy if the block allows no custom options or its type has no such button. In both cases no
  // button is rendered.
  const addButtonKey = allowCustomOption && addButtonKeys[type];
  // `row[0]!` relies on `applicationRows`, which returns no empty rows. Only salary fields have a
  // value: the first character of the currency symbol, with the currency itself at the end of the
  // input.
  return (
    <>
      {applicationRows(type, fields).map((row) => (
        <div key={row[0]!.id} className="grid gap-5 sm:auto-cols-fr sm:grid-flow-col">
          {row.map((field) => (
            <TextInput
              key={field.id}
              id={field.id}
              required={!!field.required}
              label={nameOf(field)}
              value={isSalary ? currencySymbol(field.cashCurrency ?? "").slice(0, 1) : ""}
              slotProps={{ input: { readOnly: true, endAdornment: isSalary && field.cashCurrency } }}
            />
          ))}
        </div>
      ))}
      {isSalary && first?.allowSalaryRange && <p className="text-xs text-muted">{t(`${texts}.allowSalaryRange`)}</p>}
      {addButtonKey && <AddButton disabled>{t(`${texts}.button.label.${addButtonKey}`)}</AddButton>}
      {type === "files" && (
        <AddButton disabled startIcon={<ArrowUploadRegular />}>
          {t("files:components.uploadField.button.selectFiles")}
        </AddButton>
      )}
    </>
  );
}

/** Shows the blocks of an application form as applicants will see them. */
export function ApplicationBlocksView({ list }: { list: Block[] }) {
  const { t } = useTranslation("surveys");
  // The block's own name takes precedence over the translation for `originalName`. Because of
  // `||`, an empty name falls back to the translation too.
  return list
    .filter(({ visible }) => visible)
    .map((block) => (
      <CardFrame key={block.id} isOpen title={block.name || t(`${texts}.${block.originalName}`)}>
        <div className="flex flex-col gap-5">
          {block.description && (
            <Alert severity="info" variant="outlined">
              {block.description}
            </Alert>
          )}
          <Fields {...block} />
        </div>
      </CardFrame>
    ));
}
