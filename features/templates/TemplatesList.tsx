import { ArchiveArrowBackRegular, ArchiveRegular, CheckmarkCircleRegular } from "@fluentui/react-icons";
import { useCallback } from "react";
import { useTranslation } from "react-i18next";
import type { Template } from "#common/records/template.ts";
import { useCan } from "#core/session/useAuth.ts";
import type { Dictionary } from "#kit/dictionary/dictionary.ts";
import { DictionaryListPage } from "#kit/dictionary/DictionaryListPage.tsx";
import { ActionIcon } from "#kit/feedback/ActionIcon.tsx";
import { InputSelectField } from "#kit/form/InputSelectField.tsx";
import { FilterForm } from "#kit/list/FilterForm.tsx";
import type { ActionsMenuItem } from "#kit/menu/types.ts";

const marks = {
  active: { icon: CheckmarkCircleRegular, color: "lime" },
  archived: { icon: ArchiveRegular, color: "orange" },
};

function StatusMark({ status }: Template) {
  const { t } = useTranslation("templates");
  return <ActionIcon {...marks[status]} title={t(`templates:pages.list.columnText.status.${status}`)} />;
}
const mark = (record: Template) => record.status && <StatusMark {...record} />;

type Filters = { status?: string };

export function TemplatesFilters({ filters, onChange }: { filters: Filters; onChange: (filters: Filters) => void }) {
  const { t } = useTranslation("templates");
  const label = t("templates:components.form.fieldLabel.status");
  const options = ["archived", "active", "all"].map((value) => ({
    value,
    label: t(`templates:components.form.selectLabel.status.${value}`),
  }));
  return (
    <FilterForm
      filters={filters}
      onChange={onChange}
      defaultValues={{ status: "" }}
      resetLabel={t("templates:components.filters.buttonLabel.reset")}
    >
      {() => <InputSelectField name="status" label={label} placeholder={label} variant="standard" options={options} />}
    </FilterForm>
  );
}

export function TemplatesList({ dictionary }: { dictionary: Dictionary<Template> }) {
  const { t } = useTranslation("templates");
  const { update } = dictionary.hooks.useItem();
  const canWrite = useCan()(dictionary.rights.write);
  const commands = useCallback(
    ({ id, status }: Template): ActionsMenuItem[] => {
      const isActive = status === "active";
      return [
        {
          type: "action",
          text: t(`templates:components.actionMenu.title.${isActive ? "archive" : "activate"}`),
          icon: isActive ? <ArchiveRegular /> : <ArchiveArrowBackRegular />,
          show: canWrite,
          action: () => update(id, { status: isActive ? "archived" : "active" }),
        },
      ];
    },
    [t, update, canWrite],
  );
  return (
    <DictionaryListPage
      dictionary={dictionary}
      rowEnd={mark}
      commands={commands}
      filters={(list) => <TemplatesFilters filters={list.filters} onChange={list.updateFilters} />}
    />
  );
}
