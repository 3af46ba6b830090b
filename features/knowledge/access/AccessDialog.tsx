import { useEffect, useEffectEvent, useState } from "react";
import { FormProvider, useForm, useWatch } from "react-hook-form";
import { useChangeEffect, useMountEffect } from "#core/hooks/useChangeEffect.ts";
import { ListSkeletonRows } from "#kit/list/ListSkeletonRows.tsx";
import { EmptyList } from "#kit/list/NoDataPlaceholder.tsx";
import { useCurrentModal } from "#kit/modal/CurrentModal.tsx";
import { useArticleOperations, useGrants, type Grant } from "../store.ts";
import { AddSubjects } from "./AddSubjects.tsx";
import { GrantList } from "./GrantList.tsx";
import { changesIn, entriesOf, idOf, type Access } from "./subjects.ts";

type Data = { knowledgeId: string; isPublic: boolean };

/** Edits who can read and edit an article. Only the user's changes are saved, so that those of others are kept. */
export function AccessDialog() {
  const { data, update } = useCurrentModal<Data>();
  const { knowledgeId } = data;
  const { list, status, load, updateFilters } = useGrants({ list: knowledgeId, background: true });
  const [grants, setGrants] = useState<Grant[]>();
  const [isAsked, setAsked] = useState(false);

  async function ask() {
    updateFilters({ knowledgeId });
    await load();
    setAsked(true);
  }
  useMountEffect(() => void ask());
  const isThere = isAsked && status === "success";
  useChangeEffect(() => {
    if (!isThere || grants) return;
    setGrants(list);
    update({ status: "success" });
  }, [isThere]);

  if (grants) return <AccessForm {...data} grants={grants} />;
  return isAsked && status === "error" ? <EmptyList isFailed onReload={() => void ask()} /> : <ListSkeletonRows rows={4} />;
}

function AccessForm({ knowledgeId, isPublic, grants }: Data & { grants: Grant[] }) {
  const { actions, update: updateModal, close } = useCurrentModal();
  const { update } = useArticleOperations();
  const [present] = useState(() => entriesOf(grants));
  const methods = useForm<Access>({ defaultValues: present });
  const held = useWatch({ control: methods.control }) as Access;
  const entryOf = (grant: Grant) => held[grant.entityType].find(({ id }) => id === idOf(grant));
  const change = ({ entityType }: Grant, next: (entries: Access[typeof entityType]) => Access[typeof entityType]) =>
    methods.setValue(entityType, next(methods.getValues(entityType)));

  const submit = useEffectEvent(async () => {
    updateModal({ status: "loading" });
    if (await update(knowledgeId, { access: changesIn(present, methods.getValues()) })) close();
    else updateModal({ status: "error" });
  });
  useEffect(() => actions({ submit: () => void submit() }, { rewrite: true }), [actions]);

  return (
    <FormProvider {...methods}>
      <AddSubjects present={present} isPublic={isPublic} />
      <GrantList
        grants={grants.filter(entryOf)}
        typeOf={(grant) => entryOf(grant)?.accessType}
        isPublic={isPublic}
        onChange={(grant, accessType) =>
          change(grant, (entries) => entries.map((entry) => (entry.id === idOf(grant) ? { ...entry, accessType } : entry)))
        }
        onRemove={(grant) => change(grant, (entries) => entries.filter(({ id }) => id !== idOf(grant)))}
      />
    </FormProvider>
  );
}
