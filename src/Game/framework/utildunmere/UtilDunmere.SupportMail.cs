/*
 * Holds the subject and body templates from which OpenEmail picks by the player's language. The
 * body goes through Format, and then both texts are escaped into a mailto address. Format gives
 * back the whole template unfilled when a placeholder is broken, so a literal brace in a body must
 * be doubled.
 */
namespace Tovrin;

/// <summary>The mail to the support, which works in these two languages.</summary>
public static partial class UtilDunmere
{
    /// <param name="Body">{0} is the device, {1} its system, {2} the game's version, {3} the player.</param>
    private sealed record SupportMail(string Subject, string Body);

    /// <summary>
    /// Serves every language but Korean. The indentation of the closing quotes is cut from each
    /// line and never reaches the mail.
    /// </summary>
    private static readonly SupportMail EnglishMail = new("Tovrin Wilds Game Service Ticket", """
        Please write it here. 



        ________

        Device Model : {0}

        Device OS : {1}

        Bundle Version : {2}

        ID : {3}

        ________

        [Notes]

        *In case of refund or payment issues, please share your the receipt screenshot, GPA code; 17-digits, and UID info in your ticket.

        *Your UID is located at the bottom of the [Settings] tab after clicking the game's top-right gear icon.

        *We are sorry to inform you that providing help for account recovery is unavailable.

        *Currently, the inquiry service is only available in Korean & English. Other languages are currently being prepared.
        """);

    /// <summary>
    /// Its placeholders must keep the same numbers as in the English body, since both are filled
    /// from one list of values.
    /// </summary>
    private static readonly SupportMail KoreanMail = new("토브린 원정대 문의합니다.", """
        여기에 내용을 입력해주세요. 



        ________

        디바이스 모델 : {0}

        디바이스 OS : {1}

        번들 버전 : {2}

        ID : {3}

        ________

        [주의사항]

        *결제관련/환불관련 등의 문의는 영수증 첨부와 함께 GPA 및 UID 정보 2가지 모두를 필수적으로 기재해주세요.

        *UID 정보는 게임 우측 톱니바퀴 아이콘을 클릭 후, [설정] 탭의 맨 하단에 위치하고 있습니다.

        *플레이 계정에 문제가 발생한 경우 직접적인 도움을 드리기 어려우니 유의해주시기 바랍니다.

        *현재 토브린원정대 관련 문의 답변은 국문 및 영문만 제공되고 있습니다. 다른 언어는 현재 준비 중이에요!
        """);
}
