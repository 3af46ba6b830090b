/*
 * Renders one collapsible card for each kind of application block, if the form has blocks at all.
 * Each card edits the block's name and description, followed by fields that BlockFields picks by
 * kind. Cards come from blockKinds, while values come from applicationBlocks in the form, and the
 * two are matched by index alone. Their order therefore has to agree, or a card would edit the
 * values of another block.
 */
import Alert from "@mui/material/Alert";
import { useFormContext, useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { InputNumberField } from "#kit/form/InputNumberField.tsx";
import { FormCard } from "#kit/form/FormFrame.tsx";
import { InputTextField } from "#kit/form/InputTextField.tsx";
import { SwitchField } from "#kit/form/SwitchField.tsx";
import { CurrenciesSelectField } from "#kit/select/CurrenciesSelectField.tsx";
import { blockKinds, type BlockValues } from "#common/applicationBlocks.ts";
import { SurveysApplicationBlockEntriesField } from "./SurveysApplicationBlockEntriesField.tsx";
import { SurveysApplicationBlockFieldSwitches } from "./SurveysApplicationBlockFieldSwitches.tsx";

const texts = "surveys:components.form.field.application";
/**
 * Reduces the blocks to their flags, for example [true, false] for a shown and a hidden one, so
 * that typing in a block's name does not re-render all cards. Missing blocks count as an empty
 * list.
 */
const visibilityOf = (blocks: BlockValues[] = []) => blocks.map(({ visible }) => visible);

/** Edits the name and the description of a block. */
function SurveysApplicationBlockInfoFields({ path }: { path: string }) {
  const { t } = useTranslation("surveys");
  return (
    <>
      <InputTextField name={`${path}.name`} label={t(`${texts}.label.name`)} required markDirty />
      <InputTextField name={`${path}.description`} label={t(`${texts}.label.description`)} multiline minRows={3} markDirty />
    </>
  );
}

function BlockFields({ index }: { index: number }) {
  const { t } = useTranslation("surveys");
  // The index comes from mapping over blockKinds, so the lookup always finds a kind.
  const { type, alwaysIncluded, entries } = blockKinds[index]!;
  const path = `applicationBlocks.${index}`;
  const fields = `${path}.applicationBlockFields`;
  // Kinds with entries have a list that the user can extend; this check comes first because their
  // editor needs the whole block, not just its fields.
  if (entries) return <SurveysApplicationBlockEntriesField path={path} kind={entries} />;
  // The salary settings are kept in the first element of applicationBlockFields, hence the fixed
  // index 0.
  if (type === "salary_expectations")
    return (
      <>
        <SwitchField name={`${fields}.0.allowSalaryRange`} label={t(`${texts}.label.allowSalaryRange`)} markDirty />
        <div className="sm:w-1/2">
          <CurrenciesSelectField name={`${fields}.0.cashCurrency`} label={t(`${texts}.label.salaryExpectations`)} markDirty />
        </div>
      </>
    );
  // The file limit is also stored in the first element. The minimum and maximum here only guide
  // the number input; the schema checks filesLimit separately.
  if (type === "files")
    return (
      <InputNumberField
        name={`${fields}.0.filesLimit`}
        label={t(`${texts}.label.filesLimit`)}
        markDirty
        className="sm:w-1/2"
        InputProps={{ inputProps: { min: 0, max: 100, step: 1 } }}
      />
    );
  // Every remaining kind has a fixed set of fields, which can be switched but not added or
  // removed.
  return <SurveysApplicationBlockFieldSwitches path={fields} alwaysIncluded={alwaysIncluded} />;
}

/** Edits the blocks of an application form, such as the address. They are shown in addition to its questions. */
export function SurveysApplicationBlocksField() {
  const { t } = useTranslation("surveys");
  const { setValue } = useFormContext();
  const visible = useWatch({ name: "applicationBlocks", compute: visibilityOf });
  // An empty list means that the form has no blocks, which is different from having only hidden
  // ones: [false, false] still renders the cards.
  if (!visible.length) return null;
  return (
    <>
      <Alert severity="info">{t(`${texts}.title`)}</Alert>
      {blockKinds.map(({ originalName, type }, index) => (
        <FormCard
          key={type}
          title={t(`${texts}.${originalName}`)}
          collapsible
          collapseStartState
          fieldNames={[`applicationBlocks.${index}`]}
          // the first block contains the name and cannot be hidden
          visibility={index > 0 ? visible[index] : undefined}
          onChangeVisibility={(isVisible) =>
            setValue(`applicationBlocks.${index}.visible`, isVisible, { shouldDirty: true, shouldValidate: true })
          }
        >
          <SurveysApplicationBlockInfoFields path={`applicationBlocks.${index}`} />
          <BlockFields index={index} />
        </FormCard>
      ))}
    </>
  );
}
