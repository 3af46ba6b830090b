/** Plain text, a link, or a defined term in bold. */
export type TermsSegment = string | { text: string; href: string } | { text: string; bold: true };

/** Segments of a paragraph. Spaces between them are part of the text. */
export type TermsParagraph = TermsSegment[];

/**
 * A block of text below a section's heading. `TermsOfUsePage` prints the heading, then the
 * paragraphs, then the list, so text that has to follow a list needs a part of its own. All fields
 * are optional, and the compiler therefore accepts an empty part, which shows nothing. Section 4
 * uses three shapes: a paragraph alone, a heading with a list, and a heading with a paragraph.
 */
export interface TermsPart {
  /** "2.1. Your account", or a heading without a number. Optional for a section's first part. */
  heading?: string;
  /**
   * The outer array holds paragraphs and the inner ones hold segments, so even a single sentence
   * needs two pairs of brackets: `[["Use the service lawfully and with respect for others."]]` is
   * one paragraph with one segment. Two strings in the same inner array run together in one
   * paragraph, while two inner arrays give two paragraphs, as in 10.2. If the field is left out,
   * the page uses an empty array.
   */
  paragraphs?: TermsParagraph[];
  /** List below the paragraphs. */
  list?: TermsParagraph[];
}

/**
 * A numbered chapter of the terms. The numbers are typed into the headings and nothing calculates
 * them, so inserting or moving a section means renumbering the later sections and their parts by
 * hand. References inside the text need the same care: the definition of "We" in 1.1 points to
 * section 12.
 */
export interface TermsSection {
  /**
   * Contains the number as well, such as "2. Accounts". The page also uses it as the section's
   * React key, so it has to be unique within the document.
   */
  heading: string;
  /**
   * Shown in array order, with the index as key. The field is required, even for a section with a
   * single block of text, which then has one part without a heading, as in section 6. An empty
   * array would leave the section's heading standing alone.
   */
  parts: TermsPart[];
}

/**
 * Everything the article on the terms page displays, from top to bottom. No field is optional, so
 * the compiler reports a missing one, and the page can print them all without checking. The page's
 * own header and back button are not part of it, because their texts come from the translations.
 */
export interface TermsDocument {
  /**
   * Heading inside the article. It stays English in every language of the client, unlike the
   * translated title in the page header above it.
   */
  title: string;
  /**
   * The complete line as shown, including the words before the date. It is plain text that is
   * neither parsed nor calculated, so whoever changes the terms has to change it too. Section 1.3
   * tells readers that the date of the current text is on this page.
   */
  updated: string;
  /**
   * A plain string in a line of its own above the introduction. Unlike a paragraph, it cannot
   * contain links or bold terms, because the page prints it without `ParagraphText`.
   */
  greeting: string;
  /**
   * One paragraph, not a list of them, so it has a single pair of brackets. Its three segments
   * show how spacing works: the first ends with a space before the link, and the last begins with
   * the full stop that follows the link directly.
   */
  introduction: TermsParagraph;
  /**
   * Displayed in array order. The numbers in the headings have no influence on it, so a section
   * placed at the wrong position appears there with its number unchanged.
   */
  sections: TermsSection[];
}

/**
 * Shared by the introduction, 1.3 and section 8, so a change here reaches all three. The visible
 * text and the target are separate values and have to be changed together. It holds no punctuation
 * or spaces, which belong to the neighbouring segments.
 */
const website = { text: "vorkan.test", href: "https://vorkan.test" };
/**
 * Makes a bold segment: `term("Service")` gives `{ text: "Service", bold: true }`. Without `as
 * const`, TypeScript would widen `bold` to `boolean`, and the result would no longer fit
 * `TermsSegment`, which demands the literal `true`. The text after a term has to start with its
 * own space, as " means" does in the definitions.
 */
const term = (text: string) => ({ text, bold: true }) as const;

/** Only the English document is binding, so it is not translated. */
export const termsOfUse: TermsDocument = {
  title: "Terms of use",
  updated: "Last updated: 1 December 2026",
  greeting: "Welcome to Vorkan!",
  introduction: [
    "These terms are an agreement between you and the operator of Vorkan, the service at ",
    website,
    ". Please read them before you create an account. By using the service you accept them. If you do not agree with them, do not use the service.",
  ],
  sections: [
    {
      heading: "1. About these terms",
      parts: [
        {
          heading: "1.1. Definitions",
          paragraphs: [
            [term("Service"), " means Vorkan in the browser, on the desktop and on the phone."],
            [term("We"), " means the operator of the service, named in section 12."],
            [term("Company"), " means the organization that has a workspace in the service."],
            [term("Workspace"), " means the part of the service in which one company keeps its people and its HR work."],
            [term("User"), " means a person who signs in to a workspace."],
            [term("Content"), " means everything that a company, its users and its candidates enter or upload."],
          ],
        },
        {
          heading: "1.2. Who these terms apply to",
          paragraphs: [
            [
              "They apply to companies, to their users, and to everybody who opens a public page of the service. If you accept them for a company, you confirm that you may do so.",
            ],
          ],
        },
        {
          heading: "1.3. Changes",
          paragraphs: [
            [
              "We may change these terms. The current text and its date are always on this page. We announce a change that limits your rights on ",
              website,
              " at least 30 days before it applies.",
            ],
          ],
        },
      ],
    },
    {
      heading: "2. Accounts",
      parts: [
        {
          heading: "2.1. Your account",
          paragraphs: [
            [
              "You need an invitation from a company to create an account in its workspace. Give your real name and an email address that you can read.",
            ],
          ],
        },
        {
          heading: "2.2. Your password",
          paragraphs: [
            [
              "Keep your password to yourself and do not share your account. If you think that somebody else has used it, change the password and tell the administrator of your workspace at once.",
            ],
          ],
        },
        {
          heading: "2.3. The company's role",
          paragraphs: [
            [
              "The company decides who may enter its workspace and what each user may see and do there. It may change or end your access at any time.",
            ],
          ],
        },
      ],
    },
    {
      heading: "3. The service",
      parts: [
        {
          heading: "3.1. What you may use it for",
          paragraphs: [
            [
              "You may use the service for the HR work of your company for as long as the company has a workspace. This right is not exclusive, and you may not pass it on.",
            ],
          ],
        },
        {
          heading: "3.2. Changes and interruptions",
          paragraphs: [
            [
              "We improve the service all the time and may add, change or remove functions. Maintenance may interrupt it for a short while. We announce planned interruptions in advance where we can.",
            ],
          ],
        },
        {
          heading: "3.3. Demo data",
          paragraphs: [
            [
              "A new workspace can start with made-up people and records. Do not add real data to them: everything in the workspace may be lost when the demo data is deleted.",
            ],
          ],
        },
      ],
    },
    {
      heading: "4. Acceptable use",
      parts: [
        { paragraphs: [["Use the service lawfully and with respect for others."]] },
        {
          heading: "What is not allowed",
          list: [
            ["entering data about people that you have no right to keep;"],
            ["uploading harmful software or content that is unlawful, hateful or misleading;"],
            ["trying to get into accounts, workspaces or systems that are not yours;"],
            ["disturbing the service, for example by overloading it;"],
            ["selling or renting access to the service."],
          ],
        },
        {
          heading: "What we may do about it",
          paragraphs: [
            [
              "We may block an account or a workspace that breaks these rules. Unless there is an immediate danger, we first ask the company to put the matter right.",
            ],
          ],
        },
      ],
    },
    {
      heading: "5. Content and personal data",
      parts: [
        {
          heading: "5.1. Your content stays yours",
          paragraphs: [
            ["The company keeps all rights to its content. We store, copy and show it only as far as it takes to provide the service."],
          ],
        },
        {
          heading: "5.2. Personal data",
          paragraphs: [
            [
              "The company decides which personal data it keeps and why, and it answers for having the right to do so. We process this data on its behalf. If you want to see, correct or delete data about you, ask the company first.",
            ],
          ],
        },
        {
          heading: "5.3. Confidentiality",
          paragraphs: [
            [
              "We protect content against loss and against access by others. Our staff look at it only when the company asks for help or when the law demands it.",
            ],
          ],
        },
      ],
    },
    {
      heading: "6. Public pages",
      parts: [
        {
          paragraphs: [
            [
              "A company can publish vacancies and send links to surveys and tests that open without an account. What you send there goes to that company, which answers for the page and for how it uses your answers.",
            ],
          ],
        },
      ],
    },
    {
      heading: "7. Services of others",
      parts: [
        {
          paragraphs: [
            [
              "A workspace can be connected with services of others, such as mail, calendars and job sites. Their own terms apply to them, for example the ",
              { text: "terms of our payment provider", href: "https://example.com/terms" },
              ". We do not control these services and do not answer for them.",
            ],
          ],
        },
      ],
    },
    {
      heading: "8. Fees",
      parts: [
        {
          paragraphs: [
            [
              "The company pays for its workspace as agreed in its order. Current plans and prices are listed on ",
              website,
              ". Users, candidates and visitors of public pages pay nothing.",
            ],
          ],
        },
      ],
    },
    {
      heading: "9. Our rights",
      parts: [
        {
          paragraphs: [
            [
              "The service, its name and its design belong to us or to those who licensed them to us. These terms give you the right to use them, not to own them.",
            ],
          ],
        },
        {
          heading: "Suggestions",
          paragraphs: [["If you send us an idea, we may use it without payment and without naming you."]],
        },
      ],
    },
    {
      heading: "10. Liability",
      parts: [
        {
          heading: "10.1. No guarantee",
          paragraphs: [
            [
              "We run the service with care but cannot promise that it is always available or free of errors. Decisions about people remain with the company: check what the service shows before you act on it.",
            ],
          ],
        },
        {
          heading: "10.2. Limits",
          paragraphs: [
            [
              "As far as the law allows, we do not answer for lost profit or for indirect damage, and our liability to a company is limited to what it paid for the service in the last twelve months.",
            ],
            ["Nothing in these terms limits liability for intent, for gross negligence or for harm to life and health."],
          ],
        },
      ],
    },
    {
      heading: "11. End of the agreement",
      parts: [
        {
          heading: "11.1. How it ends",
          paragraphs: [
            [
              "You may stop using the service at any time. A company may close its workspace at any time. We may end the agreement with 30 days' notice, or at once after a serious breach of these terms.",
            ],
          ],
        },
        {
          heading: "11.2. What happens to the content",
          paragraphs: [
            [
              "After a workspace is closed, the company has 30 days to ask for a copy of its content. Then we delete it, except for what the law tells us to keep.",
            ],
          ],
        },
        {
          heading: "11.3. Law and disputes",
          paragraphs: [
            [
              "The law of the country in which we have our main office applies. Write to us first: most disagreements can be settled without a court.",
            ],
          ],
        },
      ],
    },
    {
      heading: "12. Contacts",
      parts: [
        {
          heading: "Offices",
          list: [["Vorkan, 1 Example Street, London, United Kingdom"], ["Vorkan, 200 Example Avenue, Washington, United States"]],
        },
        { heading: "Phone", list: [["+44 20 7946 0123"], ["+1 202 555 0143"]] },
        {
          heading: "Email",
          paragraphs: [[{ text: "support@vorkan.test", href: "mailto:support@vorkan.test" }]],
        },
      ],
    },
  ],
};
