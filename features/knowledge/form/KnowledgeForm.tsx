/*
 * Creates or edits an article through the shared `RecordForm`. An article is flattened to form
 * values by `rows`, checked by `schema` and cut down to the sent properties by `toBody` or
 * `toNewBody`. The parent field and the visibility switch depend on each other: choosing a parent
 * copies its visibility. The text editor runs in a context that ignores file removal, and it is
 * mounted anew after a draft disappears.
 */
import { useDeferredValue, useEffect, useMemo, useState, type ReactNode } from "react";
import { useFormContext, useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { articleStatuses, knowledgeArticle, knowledgeContent, type KnowledgeArticle } from "#common/records/knowledge.ts";
import { useRecordLookup } from "#core/records/useRecords.ts";
import { useAppDispatch } from "#core/state/hooks.ts";
import { BlockTextEditor } from "#editor/BlockTextEditor.tsx";
import { mergeDocuments } from "#editor/mergeDocuments.ts";
import { EditorFilesContext, useEditorFiles } from "#editor/media/files.ts";
import { useDrafts } from "#kit/drafts/useDrafts.ts";
import { InputSelectField } from "#kit/form/InputSelectField.tsx";
import { InputTextField } from "#kit/form/InputTextField.tsx";
import { recordSchema } from "#kit/form/recordSchema.ts";
import { SwitchField } from "#kit/form/SwitchField.tsx";
import { FormCard, WhenLoaded } from "#kit/form/FormFrame.tsx";
import { RecordForm } from "#kit/section/RecordForm.tsx";
import type { RecordFormProps } from "#kit/section/RecordFormPage.tsx";
import { reloadArticle, type Article } from "../store.ts";
import { KnowledgeSingleSelectField } from "./KnowledgeSingleSelectField.tsx";

const { name, status, isPublic } = knowledgeArticle.fields;
/**
 * The text belongs to the content record but is edited as one more field of the article, so the
 * schema joins fields of both records.
 */
const schema = recordSchema({ fields: { name, status, isPublic, text: knowledgeContent.fields.text } }, "knowledge");
const rows = {
  empty: { text: "", parent_id: "" },
  // Missing content and a null parent both become "", the same values that `empty` gives a new
  // article.
  of: ({ content, parentId }: Article) => ({ text: content?.text ?? "", parent_id: parentId ?? "" }),
};
const mergers = { text: mergeDocuments };
/**
 * Form values not listed here are dropped from the request, so a new field has to be added here
 * too.
 */
const sentProperties = ["name", "status", "isPublic", "text", "parent_id"];
/**
 * Keeps empty values: { name: "A", text: "", id: "7" } becomes { name: "A", text: "" }, which
 * `toNewBody` reduces further to { name: "A" }. An edit can therefore send an emptied field.
 */
const toBody = (values: Record<string, unknown>) =>
  Object.fromEntries(Object.entries(values).filter(([property]) => sentProperties.includes(property)));
/** Returns the values of a new article without the empty ones. An empty text is no valid document. */
const toNewBody = (values: Record<string, unknown>) =>
  Object.fromEntries(Object.entries(toBody(values)).filter(([, value]) => value !== ""));

/** Keeps pictures that are removed from the text: other articles may show them, and so may this one if it is not saved. */
function KeptFiles({ children }: { children: ReactNode }) {
  const files = useEditorFiles();
  // Only `removeMany` is replaced. It resolves at once, so code that awaits the removal carries
  // on. The memo keeps the context value stable while `files` is the same, which spares its
  // consumers a render.
  const filesWithoutRemoval = useMemo(() => ({ ...files, removeMany: () => Promise.resolve() }), [files]);
  return <EditorFilesContext value={filesWithoutRemoval}>{children}</EditorFilesContext>;
}

/** Selects the parent of the article, which determines who can read it. */
function ParentFields({ id }: { id?: string }) {
  const { t } = useTranslation("knowledge");
  const { setValue } = useFormContext();
  const parent: unknown = useWatch({ name: "parent_id" });
  const get = useRecordLookup<KnowledgeArticle>("knowledgeArticle");
  const dispatch = useAppDispatch();
  // The parent in a draft can be on a level of the tree that is not loaded.
  useEffect(() => {
    // An empty string means that no parent is chosen, so there is nothing to load. Without the
    // loaded record, `inheritVisibility` could not copy anything.
    if (typeof parent === "string" && parent && !get(parent)) void dispatch(reloadArticle({ id: parent }));
  }, [parent, get, dispatch]);
  const label = (field: string) => t(`knowledge:components.form.fieldLabel.${field}`);
  // The switch is disabled while a parent is set, so this copy brings its value in line with the
  // parent. If the lookup finds no article, the value stays as it was.
  function inheritVisibility(parentId: string) {
    const parentArticle = get(parentId);
    // `setValue` does not mark a field as changed unless it is told to.
    if (parentArticle) setValue("isPublic", parentArticle.isPublic, { shouldDirty: true });
  }
  return (
    <>
      <KnowledgeSingleSelectField name="parent_id" label={label("parent")} excludedId={id} onChange={inheritVisibility} markDirty />
      <SwitchField name="isPublic" label={label("isPublic")} disabled={!!parent} markDirty />
    </>
  );
}

export function KnowledgeForm(props: RecordFormProps<Article>) {
  const { t } = useTranslation("knowledge");
  const { mode, item, draftId } = props;
  const { isCache: hasDraft } = useDrafts({ id: draftId });
  const [draft, setDraft] = useState({ exists: hasDraft, deletions: 0 });
  // Setting state during rendering makes React render again at once, and the comparison ends the
  // loop. Only the step from a draft to none counts: true to false raises `deletions` from 0 to 1,
  // and a new draft leaves it at 1.
  if (draft.exists !== hasDraft) setDraft({ exists: hasDraft, deletions: draft.deletions + (hasDraft ? 0 : 1) });
  // Deleting a draft can reset the text to an empty one, which only a new editor displays. Deferred until the form was reset.
  const editorKey = useDeferredValue(draft.deletions);
  const label = (field: string) => t(`knowledge:components.form.fieldLabel.${field}`);
  // Every status in `articleStatuses` needs a text under `components.form.status` in each
  // language.
  const options = articleStatuses.map((value) => ({ value, label: t(`knowledge:components.form.status.${value}`) }));
  return (
    <KeptFiles>
      <RecordForm {...props} schema={schema} rows={rows} mergers={mergers} toBody={mode === "edit" ? toBody : toNewBody}>
        <FormCard title={t("knowledge:components.form.sectionTitle.mainInfo")}>
          <div className="grid gap-5 md:grid-cols-3">
            <InputTextField name="name" label={label("name")} required markDirty />
            <InputSelectField name="status" label={label("status")} options={options} markDirty />
            <ParentFields id={mode === "edit" ? item?.id : undefined} />
          </div>
          <WhenLoaded>
            <BlockTextEditor
              key={editorKey}
              fieldName="text"
              title={label("text")}
              titleProps={{ bold: false }}
              defaultShowType="editor"
              markDirty
            />
          </WhenLoaded>
        </FormCard>
      </RecordForm>
    </KeptFiles>
  );
}
