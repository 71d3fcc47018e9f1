export {
  formatRecordDateTime,
  formatRecordDuration,
  formatRoundedDuration,
  getGuideRemark,
  getScoreBand,
  getScorePaper,
  getShownScore,
  isPerfect,
  isScoredByGuide,
  type ScoreBand,
  type ScoredRecord,
  summarizeErrors,
} from "./recordFigures";
