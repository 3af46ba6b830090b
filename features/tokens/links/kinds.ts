import { CertificateRegular, FormRegular } from "@fluentui/react-icons";
import type { Id } from "#common/api.ts";
import type { RespondentType } from "#common/kinds.ts";
import type { Permission } from "#common/permissions/index.ts";
import { token, type TokenType } from "#common/records/token.ts";
import { declareList } from "#core/entity/lists.ts";
import type { IconComponent } from "#core/feature.ts";
import { isNativeShell } from "#core/device/device.ts";
import { declareRequests } from "#core/requests/declareRequests.ts";
import { below, get, patch, post, remove } from "#core/requests/ask.ts";

/** Respondents of one type who are selected together. */
export type LinkRespondentGroup = { entityType: RespondentType; entityIds: Id[] };
/** A newly created link, with the group through which its holder was selected. */
export type CreatedLink = { id: Id; name: string; link: string; entityGroup: RespondentType };

type Named = { id: Id; name: string };
type Holder = Named & { avatar?: Id | null };

/** A link that belongs to a person, with the survey or test that it opens. */
export type AssignedLink = {
  id: Id;
  /** Null if the user may neither answer nor share the link. */
  token: string | null;
  type: TokenType;
  /** Full address of the link, as the service knows it. */
  link?: string | null;
  createdAt: string;
  /** Id of the respondent in an evaluation run for whom the link was created. */
  respondentId?: Id | null;
  /** The person whom the holder of the link evaluates. */
  evaluatee?: string;
  user?: Holder | null;
  candidate?: Holder | null;
  survey?: Named | null;
  quiz?: Named | null;
  assignedBy?: Named | null;
};

type Answerable = {
  /** Type of the record. Links refer to it as `surveyId` or `quizId`. */
  kind: "survey" | "quiz";
  icon: IconComponent;
  /** Translation namespace, also used as prefix for the state of requests. */
  words: string;
  /** Type of links that belong to one person. */
  type: TokenType;
  /** Address of the section, followed by that of the public page. */
  address: string;
  answeredAt: string;
  /** Path of the records in the API. Requests for links are below it. */
  path: string;
  /** Server event about changes of a record or its links. */
  event: string;
  permissions: Record<"read" | "users" | "candidates", Permission>;
};

/** Declares the requests for links to surveys or tests. */
function declareLinks(of: Answerable) {
  const links = `${of.path}/links`;
  const idName = `${of.kind}Id`;
  return {
    ...of,
    /** People who were assigned a record and have not answered yet. */
    useAsked: declareList({
      key: `${of.words}.asked`,
      path: (id) => below(of.path, id, "links"),
      record: token,
      relations: ["user", "candidate", "assignedBy"],
      paged: true,
      initial: { orderBy: "createdAt" },
    }),
    ...declareRequests(
      `${of.words}.links`,
      {
        createLinks: async ({ id, respondents }: { id: Id; respondents: LinkRespondentGroup[] }) =>
          (await post<CreatedLink[]>(below(links), { [idName]: id, respondents })).result,
        createReusableLink: (id: Id) => post(below(links), { [idName]: id, reusableLink: true }),
        /** Replaces the token of a link. The old address stops working. */
        updateLink: (id: Id) => patch(below(links, id)),
        deleteLink: (id: Id) => remove(below(links, id)),
      },
      {
        tells: {
          createLinks: ({ length }) => String(length),
          createReusableLink: () => "",
          updateLink: () => "",
          deleteLink: () => "",
        },
      },
    ),
  };
}
export type Links = ReturnType<typeof declareLinks>;

export const surveyLinks = declareLinks({
  kind: "survey",
  icon: FormRegular,
  words: "surveys",
  type: "surveyAccess",
  address: "/forms",
  answeredAt: "/qna-form",
  path: "/surveys/common",
  event: "surveys:common.update",
  permissions: { read: "surveys.forms.read", users: "surveys.users.other.assign", candidates: "surveys.candidates.assign" },
});

export const quizLinks = declareLinks({
  kind: "quiz",
  icon: CertificateRegular,
  words: "quizzes",
  type: "quizzesExternalAccess",
  address: "/tests",
  answeredAt: "/qna-question",
  path: "/quizzes",
  event: "quizzes:common.update",
  permissions: { read: "quizzes.tests.read", users: "quizzes.users.other.assign", candidates: "quizzes.candidates.assign" },
});

const answerables = [surveyLinks, quizLinks];

/** Returns the type of record that a link opens, or undefined for links that have nothing to answer. */
export const answerableBy = ({ type }: Pick<AssignedLink, "type">) => answerables.find((one) => one.type === type);

/** Returns the survey or test that a link opens. */
export function openedBy(link: AssignedLink) {
  const of = answerableBy(link);
  return of && link[of.kind];
}

/**
 * Returns the address for the holder of a link. Native apps use the one from the service, since their own origin cannot be opened
 * elsewhere.
 */
export const addressOf = ({ answeredAt }: Pick<Links, "answeredAt">, { token, link }: Pick<AssignedLink, "token" | "link">) =>
  isNativeShell() && link ? link : `${location.origin}${answeredAt}/${token}`;

export const { useRequests: usePersonLinks } = declareRequests("tokens.people", {
  /** Loads the links of a person into the store. */
  load: ({ section, id }: { section: "users" | "candidates"; id: Id }) => get([section, "common", id], { params: { relations: "tokens" } }),
});
