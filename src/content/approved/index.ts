export {
  type AiContentModuleId,
  type ApprovedContentItem,
  loadApprovedContent,
} from "./approvedContentLoader";
export { preloadService } from "./preloadService";
export { useApprovedContent } from "./useApprovedContent";
