const page = (text: string) => () => <h1>{text}</h1>;
export const Error403Page = page("403"),
  Error404Page = page("404"),
  Error503Page = page("503"),
  ServerErrorPage = page("500");
