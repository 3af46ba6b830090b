/**
 * Describes the permissions of the Tests section in English, in two parallel trees: primary holds
 * short labels and secondary holds longer explanations. Both use the same path for the same
 * permission, so quizzes.results.users.self.verify gives "Test results, check your own tests" in
 * primary and the sentence about tests assigned to the current employee in secondary. A permission
 * added to one tree therefore needs an entry at the same path in the other. Rights over one's own
 * results sit under self, apart from the general users entries, and the explanation of
 * users.verify says outright that it does not cover one's own tests. The strings have no slots and
 * grant nothing themselves. This is a named export, the form in which the Russian and Ukrainian
 * bundles import their own role texts.
 */
export const rolesBlock = {
  title: "Tests",
  primary: {
    quizzes: {
      results: {
        users: {
          read: "Test results, view the list of employee results",
          verify: "Test results, checking employee tests",
          delete: "Test results, delete employees tests",
          self: { verify: "Test results, check your own tests", delete: "Test results, delete your own tests" },
        },
        candidates: {
          read: "Test results, view the list of candidates results",
          verify: "Test results, checking candidate tests",
          delete: "Test results, delete candidate tests",
        },
      },
      information: {
        users: { results: { read: "Test results, view employee's results" } },
        candidates: { results: { read: "Test results, view candidates results" } },
      },
      users: { other: { assign: "Tests assigned to employees" } },
      candidates: { assign: "Tests, assignment to candidates" },
      tests: { read: "Tests, view the List page" },
      questions: { read: "Tests, view the questions page", write: "Tests, question editing" },
      module: { write: "Tests, create / delete / edit" },
    },
  },
  secondary: {
    quizzes: {
      results: {
        users: {
          read: "access to the Results page in the Tests section, the list of employee results, and the list of test results in employee profiles.",
          verify: "The ability to check tests assigned to employees. Does not allow you to check your own tests.",
          delete: "Ability to delete employees test results",
          self: {
            verify: "The ability to check tests assigned to the current employee.",
            delete: "Ability to delete tests assigned to the current employee",
          },
        },
        candidates: {
          read: "Access to the Results page in the Tests section, the list of candidates results, and the list of test results in candidates profiles.",
          verify: "Ability to check tests assigned to candidates.",
          delete: "Ability to delete candidates test results",
        },
      },
      information: {
        users: { results: { read: "View the employee's test results." } },
        candidates: { results: { read: "View the test results of candidates." } },
      },
      users: { other: { assign: "Ability to assign tests to employees." } },
      candidates: { assign: "Ability to assign tests to candidates." },
      tests: { read: "Access to the List page in the Tests section." },
      questions: { read: "Access to the questions page.", write: "Ability to create/edit/delete questions." },
      module: { write: "Create, edit, delete tests." },
    },
  },
};
