import { Navigate, useParams } from "react-router";
import { questionsIn } from "../questions/inCollection.ts";

/** A collection is looked at in the list of questions. */
export const CollectionRedirect = () => <Navigate to={questionsIn(useParams().questionCollectionId)} replace />;
