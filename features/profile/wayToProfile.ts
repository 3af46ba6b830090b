/** What the own pages tell those to which they lead, so that one finds the way back. */
export const wayToProfile = { returnTo: "/profile", returnToTitle: "profile:pages.info.goBackButtonTitle" };
