/*
 * Loads the access rights of one article and lets the user edit them in a form, which sends only
 * the differences when submitted. The outer component handles loading, failure and retry, and
 * mounts the form once the rights are there. The form state is shared: one child adds entries to
 * it, the other lists the earlier rights and changes or removes them. Nothing reaches the server
 * until the modal's submit action runs.
 */
import { useEffect, useEffectEvent, useState } from "react";
import { FormProvider, useForm, useWatch } from "react-hook-form";
import { useMountEffect } from "#core/hooks/useEffectOn.ts";
import { useRecordLookup } from "#core/records/useRecords.ts";
import { ListSkeletonRows } from "#kit/list/ListSkeletonRows.tsx";
import { EmptyList } from "#kit/list/NoDataPlaceholder.tsx";
import { useCurrentModal } from "#kit/modal/CurrentModal.tsx";
import { grantJoins, useArticleOperations, useGrantRequests, type Grant } from "../store.ts";
import { AddSubjects } from "./AddSubjects.tsx";
import { GrantList } from "./GrantList.tsx";
import { changesIn, entriesOf, idOf, type Access } from "./subjects.ts";

type Data = { knowledgeId: string; isPublic: boolean };

/** Edits who can read and edit an article. Saves only the user's changes, to keep those that colleagues make at the same time. */
export function AccessDialog() {
  const { data, update: updateModal } = useCurrentModal<Data>();
  const { knowledgeId } = data;
  const { load } = useGrantRequests();
  const findGrant = useRecordLookup<Grant>("knowledgeAccessArticle", grantJoins);
  const [grants, setGrants] = useState<Grant[]>();
  const [isFailed, setFailed] = useState(false);

  // Runs on mount and again on retry. Clearing the failure first brings the skeleton back while
  // the retry is under way.
  async function loadGrants() {
    setFailed(false);
    const response = await load(knowledgeId);
    if (!response) return setFailed(true);
    // The response holds ids only; the records are looked up separately, and an id without a
    // record is dropped by `flatMap`.
    setGrants(response.result.flatMap((id) => findGrant(id) ?? []));
    updateModal({ status: "success" });
  }
  useMountEffect(() => void loadGrants());

  // The form reads its starting values once, so it must not mount before the grants have arrived.
  if (grants) return <AccessForm {...data} grants={grants} />;
  return isFailed ? <EmptyList isFailed onReload={() => void loadGrants()} /> : <ListSkeletonRows rows={4} />;
}

function AccessForm({ knowledgeId, isPublic, grants }: Data & { grants: Grant[] }) {
  const { actions: setActions, update: updateModal, close } = useCurrentModal();
  const { update } = useArticleOperations();
  // A snapshot from the first render, which must stay unchanged: it is the form's starting point
  // and the base for the comparison on saving.
  const [savedAccess] = useState(() => entriesOf(grants));
  const methods = useForm<Access>({ defaultValues: savedAccess });
  const access = useWatch({ control: methods.control }) as Access;
  // Gives undefined once the user has removed the entry, which is how the list below leaves out
  // removed grants.
  const entryOf = (grant: Grant) => access[grant.entityType].find(({ id }) => id === idOf(grant));
  const changeEntries = ({ entityType }: Grant, next: (entries: Access[typeof entityType]) => Access[typeof entityType]) =>
    methods.setValue(entityType, next(methods.getValues(entityType)));

  // The handler is registered once, yet this still sees the latest props and form values. A failed
  // save leaves the dialog open with the input intact.
  const submit = useEffectEvent(async () => {
    updateModal({ status: "loading" });
    if (await update(knowledgeId, { access: changesIn(savedAccess, methods.getValues()) })) close();
    else updateModal({ status: "error" });
  });
  // `rewrite` replaces an existing handler instead of adding another one
  useEffect(() => setActions({ submit: () => void submit() }, { rewrite: true }), [setActions]);

  return (
    <FormProvider {...methods}>
      <AddSubjects existing={savedAccess} isPublic={isPublic} />
      <GrantList
        grants={grants.filter(entryOf)}
        accessTypeOf={(grant) => entryOf(grant)?.accessType}
        isPublic={isPublic}
        onChange={(grant, accessType) =>
          changeEntries(grant, (entries) => entries.map((entry) => (entry.id === idOf(grant) ? { ...entry, accessType } : entry)))
        }
        onRemove={(grant) => changeEntries(grant, (entries) => entries.filter(({ id }) => id !== idOf(grant)))}
      />
    </FormProvider>
  );
}
