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

/** Those of one kind who are asked at once. */
export type LinkRespondentGroup = { entityType: RespondentType; entityIds: Id[] };
/** A link that was just made, and through which group its holder was chosen. */
export type CreatedLink = { id: Id; name: string; link: string; entityGroup: RespondentType };

type Named = { id: Id; name: string };
type Holder = Named & { avatar?: Id | null };

/** A link that somebody holds, with whom and what it is about. */
export type AssignedLink = {
  id: Id;
  /** Only those who may answer by it, or hand it out, learn where it leads. */
  token: string | null;
  type: TokenType;
  /** Its whole address, as the service knows it. */
  link?: string | null;
  createdAt: string;
  /** The place in an evaluation that the answer fills. */
  respondentId?: Id | null;
  /** Whom its holder evaluates by it. */
  evaluatee?: string;
  user?: Holder | null;
  candidate?: Holder | null;
  survey?: Named | null;
  quiz?: Named | null;
  assignedBy?: Named | null;
};

type Answerable = {
  /** The kind of its records: links name one in `surveyId`. */
  kind: "survey" | "quiz";
  icon: IconComponent;
  /** Whose words are spoken about it, and where its requests have their place. */
  words: string;
  /** Of the links that belong to one person. */
  type: TokenType;
  /** Where the staff finds its records, and where whoever holds a link answers. */
  address: string;
  answeredAt: string;
  /** Where the service has its records; their links lie below. */
  path: string;
  /** Tells that a record was changed, or the links to it. */
  event: string;
  permissions: Record<"read" | "users" | "candidates", Permission>;
};

/** What people answer by a link, with all that can be asked of the service about its links. */
function declareLinks(of: Answerable) {
  const links = `${of.path}/links`;
  const idName = `${of.kind}Id`;
  return {
    ...of,
    /** Who was asked by a record and has not answered yet. */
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
        /** Gives a link another text. The old one leads nowhere from then on. */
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

/** What a link is for, where it is one of those that people answer something by. */
export const answerableBy = ({ type }: Pick<AssignedLink, "type">) => answerables.find((one) => one.type === type);

/** What a link opens. */
export function openedBy(link: AssignedLink) {
  const of = answerableBy(link);
  return of && link[of.kind];
}

/** What the holder of a link opens. In the native shells the page's own address is nobody else's. */
export const addressOf = ({ answeredAt }: Pick<Links, "answeredAt">, { token, link }: Pick<AssignedLink, "token" | "link">) =>
  isNativeShell() && link ? link : `${location.origin}${answeredAt}/${token}`;

export const { useRequests: usePersonLinks } = declareRequests("tokens.people", {
  /** Brings the links that somebody holds into the store. */
  load: ({ section, id }: { section: "users" | "candidates"; id: Id }) => get([section, "common", id], { params: { relations: "tokens" } }),
});
