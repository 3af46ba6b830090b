/*
 * Shows who a chat is with, as a title that links to the person's page and as a panel of details.
 * Both start from `peopleOf`, which merges candidates and employees into one list and tags each
 * with a section. The section then decides the link, the hook that finds the record and the box
 * that shows it. Names and avatars in the title and summaries come from the chat, while the
 * details come from the record found by id, which `useComplete` loads if lists are missing.
 */
import { Suspense } from "react";
import { useTranslation } from "react-i18next";
import { Link, useLocation } from "react-router";
import { useEffectOn } from "#core/hooks/useEffectOn.ts";
import { CandidatesMainInfoBox, useCandidateById } from "#features/candidates/public.ts";
import { FilesListViewBox, InitialsAvatar } from "#features/files/public.ts";
import { SkillsViewBox } from "#features/skills/public.ts";
import { UsersMainInfoBox, useUserById } from "#features/users/public.ts";
import { AdditionalContactBox } from "#kit/person/AdditionalContactBox.tsx";
import type { ChatEntry } from "../store.ts";

type Section = "candidates" | "users";
type Contacts = Parameters<typeof AdditionalContactBox>[0]["list"];

/**
 * Candidates precede employees. The cast keeps `section` from widening to `string`, which `Person`
 * would not accept.
 */
const peopleOf = ({ candidates, users }: ChatEntry) => [
  ...(candidates ?? []).map((person) => ({ person, section: "candidates" as Section })),
  ...(users ?? []).map((person) => ({ person, section: "users" as Section })),
];

/** Shows details available for every correspondent. */
const CommonDetails = ({
  person,
}: {
  /**
   * The lists are optional because a partial record is already shown while the complete one is
   * being loaded.
   */
  person: {
    contacts?: Contacts;
    skills?: Parameters<typeof SkillsViewBox>[0]["list"];
    files?: Parameters<typeof FilesListViewBox>[0]["files"];
  };
}) => (
  <>
    <AdditionalContactBox list={person.contacts} />
    <SkillsViewBox list={person.skills} />
    <FilesListViewBox files={person.files} fullList />
  </>
);

/** Lists shown in the panel. Records that were loaded for other pages can lack some of them. */
const shownLists = ["contacts", "skills", "files"];

/** Returns a correspondent's record. Loads it if the server sent only a part of it with the chat. */
function useComplete<T extends object>({ id, item, load }: { id?: string | null | undefined; item: T | null; load: () => unknown }) {
  // Only `id` is given as a dependency, so a record that still lacks a list after loading does not
  // cause one request after another.
  useEffectOn(() => {
    // `in` looks for the key and not for a value: a record with `skills: null` counts as complete,
    // while one without `skills` is loaded. Nothing is requested here while `item` is null.
    if (item && shownLists.some((name) => !(name in item))) void load();
  }, [id]);
  return item;
}

function Candidate({ id }: { id: string }) {
  // The result of the lookup hook is passed on whole, as it carries the `id`, `item` and `load`
  // that `useComplete` takes.
  const item = useComplete(useCandidateById(id));
  return (
    item && (
      <>
        <CandidatesMainInfoBox item={item} />
        <CommonDetails person={item} />
      </>
    )
  );
}

function Employee({ id }: { id: string }) {
  const item = useComplete(useUserById(id));
  return (
    item && (
      <>
        <UsersMainInfoBox item={item} />
        <CommonDetails person={item} />
      </>
    )
  );
}

/**
 * Each section has its own component because each calls a different hook, and hooks must not be
 * called conditionally. `Suspense` has no fallback, so a person who is still loading leaves an
 * empty space while the rest of the panel stays visible.
 */
const Person = ({ id, section }: { id: string; section: Section }) => (
  <Suspense>{section === "candidates" ? <Candidate id={id} /> : <Employee id={id} />}</Suspense>
);

/** Shows the name of the correspondent. If there are several, the panel itself shows their names. */
export function PersonPanelTitle({ chat }: { chat: ChatEntry }) {
  const { t } = useTranslation("messages");
  const { pathname } = useLocation();
  const people = peopleOf(chat);
  const [first] = people;
  if (!first || people.length > 1) return null;
  const { person, section } = first;
  const back = { returnTo: pathname, returnToTitle: t("messages:pages.list.goBackButtonTitle") };
  return (
    <Link
      to={`/${section}/${person.id}`}
      state={back}
      className="flex min-w-0 items-center gap-2.5 rounded-md text-sm font-semibold text-ink hover:underline"
    >
      <InitialsAvatar text={person.name} fileId={person.avatar} />
      <span className="truncate">{person.name}</span>
    </Link>
  );
}

/** Shows the details of the chat's correspondents. */
export function PersonPanel({ chat }: { chat: ChatEntry }) {
  const people = peopleOf(chat);
  const flatStyle = "[&_.CardBox]:rounded-none [&_.CardBox]:border-0 [&_.CardBox]:border-b";
  if (people.length === 1)
    return (
      <div className={flatStyle}>
        <Person id={people[0]!.person.id} section={people[0]!.section} />
      </div>
    );
  // React mounts the content of closed `details` too, so the records of all the correspondents are
  // looked up, and completed if needed, as soon as the panel appears.
  return people.map(({ person, section }) => (
    <details key={person.id} className={flatStyle}>
      <summary className="flex cursor-pointer items-center gap-2.5 border-b border-line px-4 py-2.5 text-sm font-semibold text-ink">
        <InitialsAvatar text={person.name} fileId={person.avatar} />
        <span className="truncate">{person.name}</span>
      </summary>
      <Person id={person.id} section={section} />
    </details>
  ));
}
