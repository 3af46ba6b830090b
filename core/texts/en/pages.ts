/**
 * English texts of whole-page messages, under `pages`. `serverError` occurs in both `notFound` and
 * `processing` with different sentences, so the full path decides which one is shown.
 */
export default {
  notFound: {
    pageNotFound: "Page not found",
    somethingWentWrong: "Something went wrong",
    serverError: "Please either refresh the page or return home to try again",
    goBack: "Go back",
    goHome: "Go Home",
  },
  forbidden: { forbidden: "Access Denied", goBack: "Go back", goHome: "Go Home" },
  termsAndConditions: { title: "Terms of use", buttons: { goBack: "Go back" } },
  processing: {
    title: "Demo data processing",
    description: "This may take a few minutes, please be patient.",
    serverError: "We are performing a demo data operation in your Vorkan workspace.",
  },
};
