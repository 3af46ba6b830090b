import { CertificateRegular, FormRegular } from "@fluentui/react-icons";
import type { Id } from "#common/api.ts";
import type { RespondentType } from "#common/kinds.ts";
import type { Permission } from "#common/permissions/index.ts";
import { token, type TokenType } from "#common/records/token.ts";
import { declareList } from "#core/entity/lists.ts";
import type { IconComponent } from "#core/feature.ts";
import { declareRequests } from "#core/requests/declareRequests.ts";
import { toPath, get, patch, post, remove } from "#core/requests/requests.ts";

/** Selected respondents of one type: people, or departments and other units with all their employees. */
export type LinkRespondentGroup = { entityType: RespondentType; entityIds: Id[] };
/** A newly created link. `entityGroup` is the type of the selection that contains its holder, such as "departments". */
export type CreatedLink = { id: Id; name: string; link: string; entityGroup: RespondentType };

type Named = { id: Id; name: string };
type Holder = Named & { avatar?: Id | null; createdAt?: string };

/** A link that belongs to a person, with the survey or test that it opens. */
export type AssignedLink = {
  id: Id;
  /** Null if the user may neither answer nor share the link. */
  token: string | null;
  type: TokenType;
  createdAt: string;
  /** `evaluation_result_respondent_id` is the respondent in an evaluation run for whom the link was created. */
  payload?: Record<string, unknown> | null;
  /** The person whom the holder of the link evaluates. */
  evaluatee?: string;
  userId?: Id | null;
  user?: Holder | null;
  candidate?: Holder | null;
  survey?: Named | null;
  quiz?: Named | null;
  assignedBy?: Named | null;
};

type LinkType = {
  /** Type of the record. Links refer to it as `surveyId` or `quizId`. */
  kind: "survey" | "quiz";
  icon: IconComponent;
  /** Translation namespace, also used as prefix for the state of requests. */
  namespace: string;
  /** Type of links that belong to one person. */
  type: TokenType;
  /** Path of the section in the client. */
  url: string;
  publicPath: string;
  /** Path of the records in the API. Requests for links are below it. */
  path: string;
  /** Server event about changes of a record or its links. */
  event: string;
  permissions: Record<"read" | "users" | "candidates", Permission>;
};

/** Declares the requests for links to surveys or tests. */
function declareLinks(of: LinkType) {
  const linksPath = `${of.path}/links`;
  const idName = `${of.kind}Id`;
  return {
    ...of,
    /** People who were assigned a record and have not answered yet. */
    useAssigned: declareList({
      key: `${of.namespace}.asked`,
      path: (id) => toPath(of.path, id, "links"),
      record: token,
      relations: ["user", "candidate", "assignedBy"],
      paged: true,
      initial: { orderBy: "createdAt" },
    }),
    ...declareRequests(
      `${of.namespace}.links`,
      {
        createLinks: async ({ id, respondents }: { id: Id; respondents: LinkRespondentGroup[] }) =>
          (await post<CreatedLink[]>(toPath(linksPath), { [idName]: id, respondents }, { hasNoRecords: true })).result,
        createReusableLink: (id: Id) => post(toPath(linksPath), { [idName]: id, reusableLink: true }),
        /** Replaces the token of a link. The old URL stops working. */
        updateLink: (id: Id) => patch(toPath(linksPath, id)),
        deleteLink: (id: Id) => remove(toPath(linksPath, id)),
      },
      {
        // only the message about created links contains a value: their number
        successMessages: {
          createLinks: ({ length }) => String(length),
          createReusableLink: () => "",
          updateLink: () => "",
          deleteLink: () => "",
        },
      },
    ),
  };
}
/** Links to surveys or links to tests, with their requests. */
export type Links = ReturnType<typeof declareLinks>;

export const surveyLinks = declareLinks({
  kind: "survey",
  icon: FormRegular,
  namespace: "surveys",
  type: "surveyAccess",
  url: "/forms",
  publicPath: "/qna-form",
  path: "/surveys/common",
  event: "surveys:common.update",
  permissions: { read: "surveys.forms.read", users: "surveys.users.other.assign", candidates: "surveys.candidates.assign" },
});

export const quizLinks = declareLinks({
  kind: "quiz",
  icon: CertificateRegular,
  namespace: "quizzes",
  type: "quizzesExternalAccess",
  url: "/tests",
  publicPath: "/qna-question",
  path: "/quizzes",
  event: "quizzes:common.update",
  permissions: { read: "quizzes.tests.read", users: "quizzes.users.other.assign", candidates: "quizzes.candidates.assign" },
});

const linkTypes = [surveyLinks, quizLinks];

/** Returns the type of a link, or undefined if it opens neither a survey nor a test, such as an invitation. */
export const linkTypeOf = ({ type }: Pick<AssignedLink, "type">) => linkTypes.find((one) => one.type === type);

/** Returns the survey or test that a link opens. */
export function linkedRecordOf(link: AssignedLink) {
  const of = linkTypeOf(link);
  return of && link[of.kind];
}

/** Returns the person to whom a link belongs, or undefined for a reusable one. */
export const holderOf = ({ user, candidate }: AssignedLink) => user ?? candidate;

/** Returns the reusable link of a survey, with which anybody can answer. */
export const reusableLinkOf = ({ tokens }: { tokens?: AssignedLink[] | null }) =>
  tokens?.find(({ type }) => type === "surveyAccessReusable");

export const { useRequests: usePersonLinks } = declareRequests("tokens.people", {
  /** Loads the links of a person into the store. */
  load: ({ section, id }: { section: "users" | "candidates"; id: Id }) => get([section, "common", id], { params: { relations: "tokens" } }),
});
