/** What the own pages tell those to which they lead, so that one finds the way back. */
export const returnToProfile = { returnTo: "/profile", returnToTitle: "profile:pages.info.goBackButtonTitle" };
