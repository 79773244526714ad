/*
 * Puts the user's words and the situation of the app into one plain text and sends it to the
 * feedback relay.
 */
import { feedbackRelay } from '@/config'
import { signedIn } from '@/host/signed-in'
import { describeSituation, sendReport } from '@/kit/report'

/**
 * An empty uid or description is replaced by a placeholder, so its heading never stands alone.
 */
function reportText(description: string): string {
  const { page, time, platform, device, os, appVersion, screen, language } = describeSituation()
  return [
    '🐛 Zelvora 用户 Bug 反馈',
    '',
    `用户 UID: ${signedIn.uid || '(未登录)'}`,
    `页面: ${page}`,
    `时间: ${time}`,
    `平台: ${platform}`,
    `设备: ${device}`,
    `OS: ${os}`,
    `APP 版本: ${appVersion}`,
    `分辨率: ${screen}`,
    `语言: ${language}`,
    '',
    '描述:',
    description || '(用户未填描述)',
  ].join('\n')
}

export const submitBugReport = (description: string) => sendReport(feedbackRelay, reportText(description))
